import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  type Signal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, EMPTY, firstValueFrom, type Observable, of } from 'rxjs';

import type { WorkspaceOffers } from '../../catalogue/workspace-replies.model';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { BookingAccountTogglerComponent } from '../../reservations/components/booking-account-toggler.component';
import { BookingTimeAndCancellationInfoComponent } from '../../reservations/components/booking-time-and-cancellation-info.component';
import {
  type ParsedDeskBookingInitiateConfig,
  parseDeskBookingInitiateConfig,
} from '../../reservations/desks/desk-booking-parser';
import {
  barredReasonOf,
  getDeskReservationErrorModalConfig,
  nextAvailableDateOf,
} from '../../reservations/desks/desk-failure-modals';
import {
  DeskBookingState,
  type DeskPrebookingSummary,
  type DeskReservationError,
} from '../../reservations/desks/desk-prebooking.model';
import {
  type DeskReply,
  TavloReservationService,
} from '../../reservations/desks/tavlo-reservation.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { isExpiredSession, isGoodReply } from '../../core/api/reply';
import { whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/common/leave-once';
import { ScreenHoldService } from '../../core/common/screen-hold.service';
import { BookingMemberType } from '../../reservations/booking-member-type';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { LoginAction } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { type HeaderConfig, HeaderTemplateType } from '../../ui/header/header-config.model';
import { HeaderComponent } from '../../ui/header/header.component';
import { SecondaryHeaderComponent } from '../../ui/header/secondary-header.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { NullStateComponent } from '../../ui/null-state/null-state.component';
import { PromotionPage, PromotionSlotsByPage } from '../../ui/promotion/promotion-page';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import { type PromotionData, PromotionService } from '../../ui/promotion/promotion.service';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { WorkspaceOfferCarouselComponent } from '../../workspace-details/components/workspace-offer-carousel.component';
import {
  WorkspaceReserveButtonComponent,
  type WorkspaceReserveButtonConfig,
} from '../../workspace-details/components/workspace-reserve-button.component';
import { bookingCardsOf } from '../booking-cards';
import { BookingChoiceCardComponent } from '../components/booking-choice-card.component';
import { ReservationCalendarShimmerComponent } from '../components/reservation-calendar-shimmer.component';

/** The first page of a desk booking: for when, for whom, and from which account. */
@Component({
  selector: 'app-book',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BookingAccountTogglerComponent,
    BookingChoiceCardComponent,
    BookingTimeAndCancellationInfoComponent,
    ButtonComponent,
    FooterBodyComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    IconComponent,
    NullStateComponent,
    PromotionComponent,
    ReservationCalendarShimmerComponent,
    SecondaryHeaderComponent,
    WorkspaceOfferCarouselComponent,
    WorkspaceReserveButtonComponent,
  ],
  templateUrl: './book.page.html',
  styleUrl: './book.page.css',
})
export default class BookComponent {
  private readonly desks = inject(TavloReservationService);
  private readonly workspaces = inject(WorkspaceService);
  private readonly promotions = inject(PromotionService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly screen = inject(ScreenHoldService);
  private readonly leave = leaveOnce();

  private readonly workspaceId = String(this.route.snapshot.paramMap.get('workspaceId'));
  private readonly isShown: Signal<boolean>;
  private readonly isGuest = toSignal(inject(UserService).getIsAnonymous(), { requireSync: true });

  protected readonly icons = CommonIconsUrls;
  protected readonly request = new LatestRequest();
  protected readonly offersRequest = new LatestRequest();
  private readonly prebooking = signal<ParsedDeskBookingInitiateConfig | null>(null);
  /** Why it cannot be booked; empty while it can. */
  protected readonly barredReason = signal('');
  protected readonly offers = signal<WorkspaceOffers | null>(null);
  protected readonly banners = signal<PromotionData['banners']>({});
  private readonly isSwitching = signal(false);

  protected readonly cards = computed(() => {
    const prebooking = this.prebooking();
    return prebooking && bookingCardsOf(prebooking, this.isGuest());
  });
  protected readonly header = computed<HeaderConfig>(() => {
    const { selectedAccount, isFreeTrial } = this.prebooking()?.deskPrebooking ?? {};
    return {
      title: this.cards()?.title ?? 'Select Dates & Members',
      template:
        selectedAccount === ProductType.INDIVIDUAL && !isFreeTrial
          ? { type: HeaderTemplateType.ACCOUNT_BALANCE }
          : null,
    };
  });
  protected readonly account = computed(() => ({
    showLoader: this.isSwitching(),
    selectedAccount: this.prebooking()?.deskPrebooking.selectedAccount ?? null,
  }));
  protected readonly workspaceInfo = computed(() => {
    const { workspace, cancellationPolicy, coverChargePolicy } = this.prebooking() ?? {};
    return (
      workspace && {
        product: ProductType.INDIVIDUAL,
        workspace: {
          _id: workspace._id,
          displayName: workspace.displayName,
          workHours: workspace.groupedWorkHours,
        },
        cancellationPolicy,
        coverChargePolicy,
      }
    );
  });
  protected readonly reserve = computed<WorkspaceReserveButtonConfig | null>(() => {
    const pricing = this.prebooking()?.pricing;
    const cards = this.cards();
    if (!cards || !pricing) {
      return null;
    }
    const { isFreeTrial, dates, members } = cards;
    const disabled = !dates.count || !members.count;
    return {
      isFreeTrialAvailable: isFreeTrial,
      credits: isFreeTrial || disabled ? pricing.price : pricing.netAmount,
      rackCredits: pricing.sellingAmount,
      offerTag: pricing.appliedCoupon?.couponConfig.code ?? pricing.offerTag,
      buttonLabel: 'Continue',
      pricingLabel: 'Price',
      showLoader: this.isSwitching(),
      disabled,
    };
  });
  protected readonly exploreButton = getFooterButtonConfig({ label: 'Explore other Workspaces' });

  constructor() {
    // After a sign-in the member needs a prebooking of their own.
    this.isShown = whenShown(
      this.isGuest,
      () => {
        this.fetchInitialDeskBookingData();
      },
      {
        onReturn: () => true,
        refresh: () => {
          if (this.prebooking()) {
            this.fetchDeskPrebookingLatestData();
          } else {
            this.fetchInitialDeskBookingData();
          }
        },
      },
    );
  }

  protected openDates(): void {
    void this.pages.navigateForward(['/tavlo/book/update', this.prebookingId(), 'dates']);
  }

  protected openMembers(): void {
    if (this.isGuest()) {
      this.openSignIn();
    } else if (!this.cards()?.members.isOff) {
      void this.pages.navigateForward([
        '/tavlo/book/update',
        this.prebookingId(),
        'guests',
        this.prebooking()?.deskPrebooking.selectedAccount,
      ]);
    }
  }

  protected onConfirmReservation(): void {
    this.trackBookingInitiated();
    if (this.isGuest()) {
      this.openSignIn();
      this.analytics.track('BOOKING_ACTION_NEEDED', {
        product: ProductType.INDIVIDUAL,
        reason: 'LOGIN_NEEDED',
      });
    } else {
      void this.pages.navigateForward(['/tavlo/book/confirm', this.prebookingId()], {
        queryParams: { workspaceId: this.workspaceId },
      });
    }
  }

  protected onExploreWorkspaces(): void {
    void this.pages.navigateForward('/tabs/feed');
  }

  protected async onSelectAccount(selectedAccount: ProductType): Promise<void> {
    this.isSwitching.set(true);
    const reply = await this.screen.during(
      firstValueFrom(
        this.desks
          .updateDeskBookingState(this.prebookingId(), DeskBookingState.SELECTED_ACCOUNT, {
            selectedAccount,
          })
          .pipe(catchError(() => of(null))),
      ),
    );
    this.isSwitching.set(false);
    if (reply?.success) {
      this.fetchDeskPrebookingLatestData();
    } else if (reply) {
      this.show(reply, false);
    }
  }

  private fetchInitialDeskBookingData(): void {
    // What a guest chose holds for the member too.
    const dates = this.prebooking()?.deskPrebooking.dates ?? this.datesOfRoute();
    this.prebooking.set(null);
    this.initiateDeskBooking(dates);
    this.promotions
      .getPromotionData(
        PromotionPage.TAVLO_DESK_CALENDAR,
        PromotionSlotsByPage.TAVLO_DESK_CALENDAR,
        { workspaceId: this.workspaceId },
      )
      .pipe(catchError(() => EMPTY))
      .subscribe((data) => {
        this.banners.set(data?.banners);
      });
  }

  private initiateDeskBooking(dates: string[]): void {
    this.fetch(
      this.desks.initiateDeskBooking({
        workspaceId: this.workspaceId,
        dates,
        members: [{ type: BookingMemberType.SELF }],
      }),
      true,
    );
  }

  private fetchDeskPrebookingLatestData(): void {
    this.fetch(this.desks.getDeskPrebookingSummary(this.prebookingId()), false);
    this.fetchWorkspaceOffers();
  }

  private fetch(
    call: Observable<DeskReply<DeskPrebookingSummary>>,
    isFirstCreation: boolean,
  ): void {
    this.request.send(call, {
      next: (reply) => {
        this.barredReason.set('');
        this.show(reply, isFirstCreation);
        if (isFirstCreation && this.prebooking()) {
          this.fetchWorkspaceOffers();
          this.trackPageView();
        }
      },
      // The service has said so. What the member chose stays; the next page reads it anew.
      error: () => {
        if (isFirstCreation) {
          this.leave();
        }
      },
    });
  }

  /** A refusal brings the prebooking too, as it stands. */
  private show(reply: DeskReply<DeskPrebookingSummary>, isFirstCreation: boolean): void {
    if (isExpiredSession(reply)) {
      return;
    }
    if (!reply.data) {
      void this.global.presentToast(reply.reason ?? '');
      this.leave();
      return;
    }
    const prebooking = parseDeskBookingInitiateConfig(reply.data);
    this.prebooking.set(prebooking);
    this.updatePageRouteState();
    if (prebooking.deskPrebooking.workspace.tavloworkspace?.blockReserve) {
      this.barredReason.set('This space is temporarily closed');
    } else if (!reply.success) {
      this.handleDeskPrebookingFailure(reply.errors?.[0], isFirstCreation);
    }
  }

  private handleDeskPrebookingFailure(
    error: DeskReservationError | undefined,
    isFirstCreation: boolean,
  ): void {
    const reason = barredReasonOf(error);
    if (reason) {
      this.barredReason.set(reason);
      return;
    }
    const next = nextAvailableDateOf(error);
    this.statusModal.setAndOpen({
      config: getDeskReservationErrorModalConfig(error, isFirstCreation),
      onClose: () => {
        if (!isFirstCreation) {
          return;
        }
        if (next) {
          this.initiateDeskBooking([next]);
        } else {
          this.leave();
        }
      },
    });
  }

  private fetchWorkspaceOffers(): void {
    const slug = this.prebooking()?.workspace.slug;
    if (slug) {
      this.offersRequest.send(
        this.workspaces.getWorkspaceOffers(slug).pipe(catchError(() => EMPTY)),
        {
          next: (reply) => {
            if (reply.success) {
              this.offers.set(isGoodReply(reply) && reply.data.offers.length ? reply.data : null);
            }
          },
        },
      );
    }
  }

  private datesOfRoute(): string[] {
    try {
      return JSON.parse(this.route.snapshot.queryParamMap.get('selectedDates') ?? '[]') as string[];
    } catch {
      return [];
    }
  }

  private prebookingId(): string {
    return this.prebooking()?.deskPrebooking._id ?? '';
  }

  /** In place, or the way back would need two taps; never under another page or one on its way. */
  private updatePageRouteState(): void {
    if (this.isShown() && !this.router.currentNavigation()) {
      void this.router.navigate([], {
        relativeTo: this.route,
        queryParams: { deskPrebookingId: this.prebookingId() },
        queryParamsHandling: 'merge',
        replaceUrl: true,
      });
    }
  }

  private openSignIn(): void {
    void this.pages.navigateForward('/auth/login', {
      queryParams: { loginAction: LoginAction.UnauthorizedNavigation },
    });
  }

  private trackPageView(): void {
    const workspace = this.prebooking()?.workspace;
    this.analytics.track('BOOKING_PAGE_VIEWED', {
      product: ProductType.INDIVIDUAL,
      workspaceId: this.workspaceId,
      workspaceSlug: workspace?.slug,
      workspaceName: workspace?.name,
    });
  }

  private trackBookingInitiated(): void {
    const { deskPrebooking, workspace } = this.prebooking() ?? {};
    this.analytics.track('BOOKING_INITIATED', {
      product: ProductType.INDIVIDUAL,
      reservationDates: deskPrebooking?.dates.toSorted() ?? [],
      memberIds: deskPrebooking?.members.flatMap(({ _id }) => _id ?? []),
      bookingType: deskPrebooking?.isFreeTrial ? 'Free trial' : 'Subscription',
      workspaceId: workspace?._id,
      workspaceSlug: workspace?.slug,
      workspaceName: workspace?.displayName,
      isPremier: String(workspace?.isPremier ?? false),
      spaceType: workspace?.spaceType,
    });
  }
}
