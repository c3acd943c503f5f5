import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, EMPTY } from 'rxjs';

import type { WorkspaceOffers } from '../../catalogue/workspace-replies.model';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { BookingAccountTogglerComponent } from '../../reservations/components/booking-account-toggler.component';
import { BookingTimeAndCancellationInfoComponent } from '../../reservations/components/booking-time-and-cancellation-info.component';
import type { DeskPrebooking } from '../../reservations/desks/desk-prebooking.model';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { isGoodReply } from '../../core/api/reply';
import { whenShown } from '../../core/api/when-shown';
import { pathOf } from '../../core/navigation/path-of';
import { workspaceTime } from '../../core/time/workspace-time';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { LoginAction } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { NullStateComponent } from '../../ui/null-state/null-state.component';
import { PageComponent } from '../../ui/page/page.component';
import { PromotionPage, PromotionSlotsByPage } from '../../ui/promotion/promotion-page';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import { type PromotionData, PromotionService } from '../../ui/promotion/promotion.service';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { WorkspaceOfferCarouselComponent } from '../../workspace-details/components/workspace-offer-carousel.component';
import {
  WorkspaceReserveButtonComponent,
  type WorkspaceReserveButtonConfig,
} from '../../workspace-details/components/workspace-reserve-button.component';
import { bookingCardsOf } from '../booking-cards';
import { CurrentPrebooking } from '../current-prebooking';
import { BookingChoiceCardComponent } from '../components/booking-choice-card.component';
import { ReservationCalendarShimmerComponent } from '../components/reservation-calendar-shimmer.component';

/** The first page of a desk booking, with its dates, its members and the account that pays. */
@Component({
  selector: 'app-book',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BookingAccountTogglerComponent,
    BookingChoiceCardComponent,
    BookingTimeAndCancellationInfoComponent,
    ButtonComponent,
    IconComponent,
    LoadingComponent,
    NullStateComponent,
    PageComponent,
    PromotionComponent,
    ReservationCalendarShimmerComponent,
    WorkspaceOfferCarouselComponent,
    WorkspaceReserveButtonComponent,
  ],
  providers: [CurrentPrebooking],
  templateUrl: './book.page.html',
  styleUrl: './book.page.css',
})
export default class BookComponent {
  protected readonly prebooking = inject(CurrentPrebooking);
  private readonly workspaces = inject(WorkspaceService);
  private readonly promotions = inject(PromotionService);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  private readonly path = pathOf(this.router.url);
  private readonly isGuest = inject(UserService).isAnonymous;

  protected readonly icons = CommonIconsUrls;
  protected readonly offersRequest = new LatestRequest();
  protected readonly offers = signal<WorkspaceOffers | null>(null);
  protected readonly banners = signal<PromotionData['banners']>({});

  protected readonly cards = computed(() => {
    const prebooking = this.prebooking.request.failure() ? null : this.prebooking.value();
    return prebooking && bookingCardsOf(prebooking, this.isGuest());
  });
  protected readonly showsBalance = computed(() => {
    const { selectedAccount, isFreeTrial } = this.prebooking.value()?.deskPrebooking ?? {};
    return selectedAccount === ProductType.INDIVIDUAL && !isFreeTrial;
  });
  private readonly isChanging = computed(
    () => this.prebooking.isSwitching() || this.prebooking.request.isLoading(),
  );
  protected readonly account = computed(() => ({
    showLoader: this.isChanging(),
    selectedAccount: this.prebooking.value()?.deskPrebooking.selectedAccount ?? null,
  }));
  protected readonly workspaceInfo = computed(() => {
    const { workspace, cancellationPolicy, coverChargePolicy } = this.prebooking.value() ?? {};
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
    const pricing = this.prebooking.value()?.pricing;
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
      showLoader: this.isChanging(),
      disabled,
    };
  });
  protected readonly exploreButton = getFooterButtonConfig({ label: 'Explore other Workspaces' });

  constructor() {
    // Begin again after a sign-in, because the member needs a prebooking of their own.
    whenShown(
      () => [this.isGuest(), this.prebooking.opening().count],
      () => {
        this.begin();
      },
      {
        reloadsOnReturn: () => true,
        // Load again after midnight, because "Today" is then another date.
        changes: () => workspaceTime().toDateString(),
        refresh: () => {
          if (this.prebooking.request.isLoading() || this.prebooking.request.failure()) {
            this.prebooking.request.retry();
          } else {
            this.reload();
          }
        },
      },
    );
  }

  protected openDates(): void {
    void this.pages.navigateForward(['/tavlo/book/update', this.prebooking.id, 'dates']);
  }

  protected openMembers(): void {
    if (this.isGuest()) {
      this.openSignIn();
    } else if (!this.cards()?.members.isOff) {
      void this.pages.navigateForward([
        '/tavlo/book/update',
        this.prebooking.id,
        'guests',
        this.prebooking.value()?.deskPrebooking.selectedAccount,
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
      void this.pages.navigateForward(['/tavlo/book/confirm', this.prebooking.id], {
        queryParams: { workspaceId: this.prebooking.workspaceId },
      });
    }
  }

  protected onExploreWorkspaces(): void {
    void this.pages.navigateForward('/tabs/feed');
  }

  protected onSelectAccount(account: ProductType): void {
    void this.prebooking.switchAccount(account, () => {
      this.reload();
    });
  }

  private begin(expired?: DeskPrebooking): void {
    this.prebooking.begin(() => {
      this.updatePageRouteState();
      this.fetchWorkspaceOffers();
    }, expired);
    this.promotions
      .getPromotionData(
        PromotionPage.TAVLO_DESK_CALENDAR,
        PromotionSlotsByPage.TAVLO_DESK_CALENDAR,
        { workspaceId: this.prebooking.workspaceId },
      )
      .pipe(catchError(() => EMPTY))
      .subscribe((data) => {
        this.banners.set(data?.banners);
      });
  }

  private reload(): void {
    this.prebooking.reload(() => {
      this.begin(this.prebooking.value()?.deskPrebooking);
    });
    this.fetchWorkspaceOffers();
  }

  private fetchWorkspaceOffers(): void {
    const slug = this.prebooking.value()?.workspace.slug;
    if (slug) {
      this.offersRequest.send(
        this.workspaces.getWorkspaceOffers(slug).pipe(catchError(() => EMPTY)),
        {
          next: (reply) => {
            if (reply.success) {
              this.offers.set(isGoodReply(reply) && reply.data.offers?.length ? reply.data : null);
            }
          },
        },
      );
    }
  }

  /**
   * Adds the prebooking's id to the address. Replaces the old address: otherwise Back would need two taps. Does nothing
   * if the member has left the page or is leaving it, because the page would open again.
   */
  private updatePageRouteState(): void {
    if (pathOf(this.router.url) === this.path && !this.router.currentNavigation()) {
      void this.router.navigate([], {
        relativeTo: this.route,
        queryParams: { deskPrebookingId: this.prebooking.id },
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

  private trackBookingInitiated(): void {
    const { deskPrebooking, workspace } = this.prebooking.value() ?? {};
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
