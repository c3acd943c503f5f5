import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, EMPTY, firstValueFrom, Subject } from 'rxjs';

import { AddressComponent } from '../../catalogue/components/address.component';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { Refusal } from '../../core/api/reply';
import { countEvents, countVisibilityChanges, whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { watchLinksToThisPage } from '../../core/navigation/watch-links-to-this-page';
import { workspaceTime } from '../../core/time/workspace-time';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { BookingIssueSubcategoryId, IssueCategoryId } from '../../core/support/support-issue.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import {
  BookingErrorMessages,
  MemberCancellationErrorMessages,
} from '../../reservations/reservation-error-messages';
import { ProductType } from '../../core/constants/product-type';
import { ButtonExpand, ButtonFill, IconSlot, ThemeColor, UiSize } from '../../core/constants/ui';
import { SocketService } from '../../core/session/socket.service';
import { BookingDetailsShimmerComponent } from '../../reservations/components/booking-details-shimmer.component';
import { CancellationPolicyPreviewParserComponent } from '../../reservations/components/cancellation-policy-preview-parser.component';
import { ShareDetailsComponent } from '../../reservations/components/share-details.component';
import type {
  MemberReservation,
  MemberReservationCancellation,
} from '../../reservations/desks/desk-prebooking.model';
import { ReservationErrorCode } from '../../reservations/reservation-errors';
import { ReservationService } from '../../reservations/reservation.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { RectangleChipComponent } from '../../ui/chip/rectangle-chip.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { OtherInfoComponent } from '../../ui/info-card/other-info.component';
import { LinkWithIconComponent } from '../../ui/link-with-icon/link-with-icon.component';
import { ImagePreloaderDirective } from '../../ui/pictures/image-preloader.directive';
import { PromotionSlotsByPage } from '../../ui/promotion/promotion-page';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import { type PromotionData, PromotionService } from '../../ui/promotion/promotion.service';
import { AmenitiesComponent } from '../../workspace-details/components/amenities.component';
import { GalleryModalComponent } from '../../workspace-details/components/gallery.modal';
import {
  BookingCancellationService,
  type CancellationChoice,
} from '../details/booking-cancellation.service';
import type {
  DeskBookingRecord,
  PageLink,
  RoomBookingRecord,
} from '../details/booking-details.model';
import { BOOKING_SOURCE } from '../details/booking-source';
import { BookingChargesInfoComponent } from '../details/components/booking-charges-info.component';
import { VisitReviewComponent } from '../../reviews/components/visit-review.component';
import { PageComponent } from '../../ui/page/page.component';
import { ConfirmCancellationModalComponent } from '../details/components/confirm-cancellation.modal';
import { MembersListComponent } from '../details/components/members-list.component';

/** Shows a desk or room booking, and what the member can still do with it. */
@Component({
  selector: 'app-bookings-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddressComponent,
    AmenitiesComponent,
    BookingChargesInfoComponent,
    BookingDetailsShimmerComponent,
    ButtonComponent,
    CancellationPolicyPreviewParserComponent,
    ConfirmCancellationModalComponent,
    GalleryModalComponent,
    IconComponent,
    ImagePreloaderDirective,
    LinkWithIconComponent,
    MembersListComponent,
    OtherInfoComponent,
    PageComponent,
    PromotionComponent,
    RectangleChipComponent,
    ShareDetailsComponent,
    VisitReviewComponent,
  ],
  templateUrl: './booking-details.page.html',
  styleUrl: './booking-details.page.css',
})
export default class BookingsDetailsComponent {
  private readonly source = inject(BOOKING_SOURCE);
  private readonly cancellation = inject(BookingCancellationService);
  private readonly reservations = inject(ReservationService);
  private readonly promotions = inject(PromotionService);
  private readonly help = inject(HelpSupportNavigationService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  private readonly id = inject(ActivatedRoute).snapshot.paramMap.get(this.source.idParam) ?? '';

  private readonly isShown: () => boolean = () => false;
  private readonly record = signal<DeskBookingRecord | RoomBookingRecord | null>(null);
  protected readonly request = new LatestRequest(this.record);
  private readonly visibilityChanges = countVisibilityChanges();
  protected readonly booking = computed(() => {
    this.visibilityChanges();
    const record = this.record();
    return record && this.source.toDetails(record);
  });
  protected readonly banners = signal<PromotionData['banners']>({});
  /** Set while the member chooses for whom to cancel the booking. */
  protected readonly membersToChoose = signal<MemberReservationCancellation | null>(null);
  protected readonly chosenMembers = new Subject<MemberReservation[]>();
  protected readonly isMenuOpen = signal(false);

  protected readonly icons = CommonIconsUrls;
  protected readonly hoursLook = {
    size: UiSize.LARGE,
    color: ThemeColor.GREY,
    containerStyles: { 'line-height': '1.4' },
  };
  protected readonly noticeLook = { size: UiSize.LARGE, themeColor: ThemeColor.WARNING };
  protected readonly cancelButton = {
    label: 'Cancel booking',
    fill: ButtonFill.OUTLINE,
    expand: ButtonExpand.BLOCK,
    size: UiSize.LARGE,
  };
  protected readonly addMemberBtn = {
    label: 'Add Member',
    fill: ButtonFill.CLEAR,
    iconPath: CommonIconsUrls.PERSON_GREY,
    iconSlot: IconSlot.START,
  };
  protected readonly bookAgainButton = computed(() =>
    getFooterButtonConfig({ label: this.booking()?.bookAgain?.label ?? '', strong: true }),
  );
  protected readonly menu = computed(() => ({
    images: this.booking()?.food?.menuImages ?? [],
    lazyLoad: false,
  }));

  constructor() {
    if (!this.id) {
      void this.global.presentToast(BookingErrorMessages.bookingId);
      // Leave only after this page has opened.
      queueMicrotask(this.leave);
      return;
    }
    inject(AnalyticsService).track('BOOKING_DETAIL_PAGE_VIEWED', {
      product: this.source.product,
      bookingId: this.id,
    });
    this.promotions
      .getPromotionData(this.source.banners, PromotionSlotsByPage[this.source.banners], {
        reservationId: this.id,
      })
      .pipe(catchError(() => EMPTY))
      .subscribe((data) => {
        this.banners.set(data?.banners);
      });
    const { reservationCards, reconnected } = inject(SocketService);
    const { isBlocked } = inject(ScreenBlockService);
    this.isShown = whenShown(
      // Load again after midnight: "Tomorrow" becomes "Today", and the booking may no longer be cancellable. Wait while
      // the screen is blocked, because a cancellation may be running.
      () => (isBlocked() ? null : workspaceTime().toDateString()),
      () => {
        this.load();
      },
      {
        // Colleagues can change the booking, too, and so can the member on another phone.
        changes: countEvents(
          this.reservations.getBookingListUpdate(),
          reservationCards,
          reconnected,
          watchLinksToThisPage(),
        ),
      },
    );
  }

  protected open({ commands, ...extras }: PageLink): void {
    void this.pages.navigateForward(commands, extras);
  }

  protected onNeedHelp(): void {
    const { _id, product, isAhead } = this.booking() ?? {};
    this.help.navigateToIssueSelection({
      categoryId: IssueCategoryId.BOOKING,
      subcategoryId: isAhead ? BookingIssueSubcategoryId.ONGOING : BookingIssueSubcategoryId.PAST,
      data: { reservationId: _id, reservationType: product },
    });
  }

  protected readonly startCancellation = async (): Promise<void> => {
    if (this.source.product === ProductType.MEETING_ROOM) {
      await this.cancel([]);
      return;
    }
    const members = await this.cancellation.getMembers(this.id);
    if (!this.isShown()) {
      return;
    }
    if (members?.showConfirmationDialogue) {
      this.membersToChoose.set(members);
      const chosen = await firstValueFrom(this.chosenMembers);
      this.membersToChoose.set(null);
      if (chosen.length) {
        await this.cancel(chosen.map(({ _id, type }) => ({ _id, type })));
      }
    } else if (members) {
      await this.cancel([]);
    }
  };

  private async cancel(choice: CancellationChoice): Promise<void> {
    const record = await this.readAgain();
    if (!record || !this.isShown()) {
      return;
    }
    const { cancellationPolicy: terms } = record;
    if (!terms?.cancellationAllowed) {
      const reason = this.booking()?.isCancelled
        ? ReservationErrorCode.BOOKING_ALREADY_CANCELLED
        : ReservationErrorCode.CANCELLATION_WINDOW_EXPIRED;
      void this.global.presentToast(MemberCancellationErrorMessages[reason]);
    } else if (await this.cancellation.confirm(terms)) {
      await this.source.cancel(record, choice);
    }
  }

  /** Loads the booking again before it is cancelled, because the refund may have changed since the page was opened. */
  private async readAgain(): Promise<DeskBookingRecord | RoomBookingRecord | null> {
    try {
      const record = await firstValueFrom(this.source.getRecord(this.id), { defaultValue: null });
      if (record) {
        this.show(record);
      }
      return record;
    } catch (failure) {
      this.tellWhy(failure);
      return null;
    }
  }

  private load(): void {
    this.request.send(this.source.getRecord(this.id, !!this.record()), {
      next: (record) => {
        this.show(record);
      },
      error: (failure: unknown) => {
        if (!this.record()) {
          this.tellWhy(failure);
          this.leave();
        }
      },
    });
  }

  private show(record: DeskBookingRecord | RoomBookingRecord): void {
    this.record.set(record);
    // The staff may have cancelled the booking, or the member on another phone. Lists would still show it as booked.
    if (this.booking()?.isCancelled && !this.reservations.hasJustCancelled(this.id)) {
      this.reservations.markAsCancelled(this.id);
      this.reservations.setBookingListUpdate();
    }
  }

  /** Shows why the server refused. After a failed call, the service has already shown a message. */
  private tellWhy(failure: unknown): void {
    if (failure instanceof Refusal) {
      void this.global.presentToast(failure.message);
    }
  }
}
