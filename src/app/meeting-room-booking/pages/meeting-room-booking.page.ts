import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, tap } from 'rxjs';

import { MeetingRoomAvailabilityStatus } from '../../catalogue/discovery';
import { MeetingRoomReservationErrorMessages } from '../../catalogue/meeting-room-error-messages';
import { dateKey } from '../../catalogue/work-hours';
import type { MeetingRoomInventory } from '../../catalogue/workspace.model';
import { BookingActionNeededReason } from '../../core/analytics/analytics-events';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { dataOf, isExpiredSession, Refusal } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { ButtonFill } from '../../core/constants/ui';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { OPEN_SIGN_IN } from '../../core/session/open-sign-in';
import { UserService } from '../../core/session/user.service';
import { daysBetween } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import { BookingAccountTogglerComponent } from '../../reservations/components/booking-account-toggler.component';
import { BookingTimeAndCancellationInfoComponent } from '../../reservations/components/booking-time-and-cancellation-info.component';
import { MrReservationService } from '../../reservations/meeting-rooms/mr-reservation.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { NullStateComponent } from '../../ui/null-state/null-state.component';
import { PageComponent } from '../../ui/page/page.component';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import { RefreshOverlayComponent } from '../../ui/refresh-overlay/refresh-overlay.component';
import { WorkspaceOfferCarouselComponent } from '../../workspace-details/components/workspace-offer-carousel.component';
import {
  WorkspaceReserveButtonComponent,
  type WorkspaceReserveButtonConfig,
} from '../../workspace-details/components/workspace-reserve-button.component';
import { BookingPageRooms } from '../booking-page-rooms';
import { CalendarModalComponent } from '../components/calendar.modal';
import { MeetingRoomEquipmentsModalComponent } from '../components/meeting-room-equipments.modal';
import { MeetingRoomSlotCardComponent } from '../components/meeting-room-slot-card.component';
import {
  SlotSelectionGuideSteps,
  StepsCarouselGuideModalComponent,
} from '../components/steps-carousel-guide.modal';

/** Lets the member choose a meeting room and its hours. */
@Component({
  selector: 'app-meeting-room-booking',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BookingAccountTogglerComponent,
    BookingTimeAndCancellationInfoComponent,
    ButtonComponent,
    CalendarModalComponent,
    IconComponent,
    MeetingRoomEquipmentsModalComponent,
    MeetingRoomSlotCardComponent,
    NullStateComponent,
    PageComponent,
    PromotionComponent,
    RefreshOverlayComponent,
    StepsCarouselGuideModalComponent,
    WorkspaceOfferCarouselComponent,
    WorkspaceReserveButtonComponent,
  ],
  providers: [BookingPageRooms],
  templateUrl: './meeting-room-booking.page.html',
  styleUrl: './meeting-room-booking.page.css',
})
export default class MeetingRoomBookingComponent {
  protected readonly rooms = inject(BookingPageRooms);
  private readonly reservations = inject(MrReservationService);
  private readonly profile = inject(UserProfileService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly screen = inject(ScreenBlockService);
  private readonly saver = inject(SaveService);
  private readonly openSignIn = inject(OPEN_SIGN_IN);
  private readonly router = inject(Router);
  private readonly pages = inject(NavController);
  private readonly account = inject(UserService).defaultAccount;

  private readonly route = inject(ActivatedRoute);
  private readonly query = toSignal(this.route.queryParamMap, {
    initialValue: this.route.snapshot.queryParamMap,
  });

  protected readonly icons = CommonIconsUrls;
  protected readonly choice = this.rooms.choice;
  private readonly isContinuing = signal(false);
  private readonly isSwitching = signal(false);

  protected readonly guide = { allowOverlayDismiss: true, steps: SlotSelectionGuideSteps };
  protected readonly isGuideOpen = signal(false);
  protected readonly isCalendarOpen = signal(false);
  protected readonly equippedRoom = signal<MeetingRoomInventory | null>(null);

  protected readonly showsBalance = computed(() => this.account() === ProductType.INDIVIDUAL);
  protected readonly missingRooms = computed(() => {
    const { status } = this.choice.list() ?? {};
    if (!status || status === MeetingRoomAvailabilityStatus.AVAILABLE || this.rooms.failure()) {
      return null;
    }
    const isSoldOut = status === MeetingRoomAvailabilityStatus.SOLD_OUT;
    const text = isSoldOut
      ? 'All units for this date are SOLD OUT'
      : 'There are no rooms available currently';
    return { isSoldOut, text };
  });
  /** Whether the member must wait. The footer then shows loaders: if it was removed, the focus would be lost. */
  private readonly isBusy = computed(() => this.rooms.isLoading() || this.isContinuing());
  protected readonly accountConfig = computed(() => ({
    showLoader: this.isSwitching() || this.isBusy(),
    selectedAccount: this.account(),
  }));
  protected readonly reserve = computed<WorkspaceReserveButtonConfig>(() => {
    const price = this.choice.price();
    return { ...price, buttonLabel: 'Continue', showLoader: this.isBusy() && !price.disabled };
  });
  protected readonly changeDateButton = getFooterButtonConfig({ label: 'Change Date' });
  protected readonly otherRoomsButton = getFooterButtonConfig({
    label: 'Explore other Meeting Rooms',
  });
  protected readonly quietOtherRoomsButton = {
    ...this.otherRoomsButton,
    fill: ButtonFill.OUTLINE,
  };

  constructor() {
    whenShown(
      () => [this.query().get('selectedDate'), this.account(), dateKey(workspaceTime())],
      () => {
        this.load();
        this.rooms.getBanners();
      },
      // Load again on each return, because other members may have booked.
      { reloadsOnReturn: () => true },
    );
  }

  protected handleDateSelectionEvent(date: string | undefined): void {
    this.isCalendarOpen.set(false);
    if (date && daysBetween(workspaceTime(date), workspaceTime(this.rooms.selectedDate())) !== 0) {
      this.choice.forget();
      // Replace the address, or Back would lead through every day that the member has looked at.
      void this.router.navigate([], {
        relativeTo: this.route,
        queryParams: { selectedDate: date },
        queryParamsHandling: 'merge',
        replaceUrl: true,
      });
    }
  }

  protected async onSelectAccount(account: ProductType): Promise<void> {
    this.isSwitching.set(true);
    await this.saver.save(this.profile.updateDefaultAccount(account), {
      // The rooms load again for the new account, so the old selection no longer counts.
      saved: () => {
        this.choice.forget();
      },
    });
    this.isSwitching.set(false);
  }

  protected async initiateReservation(): Promise<void> {
    const selection = this.choice.selection();
    if (!selection) {
      return;
    }
    const { room, slot } = selection;
    this.rooms.trackBookingInitiated(room.roomName);
    this.isContinuing.set(true);
    const call = this.reservations.initiateMeetingRoomReservation({
      details: { inventoryId: room._id, date: this.rooms.selectedDate(), slot },
    });
    // The sign-in opens over this page, which keeps the chosen room and time.
    const signInAgain = (failure: unknown) => {
      if (isExpiredSession(failure)) {
        void this.openSignIn();
      }
    };
    try {
      const { reservation } = await this.screen.blockDuring(
        firstValueFrom(dataOf(call.pipe(tap({ error: signInAgain })))),
      );
      await this.pages.navigateForward(['/meeting-room/book/confirm', reservation._id]);
    } catch (failure) {
      this.showRefusal(failure);
    } finally {
      this.isContinuing.set(false);
    }
  }

  protected handleOtherMeetingRoomBtnClick(): void {
    void this.pages.navigateForward('/tabs/meeting-room');
  }

  private showRefusal(failure: unknown): void {
    if (failure instanceof Refusal) {
      const { errors } = failure.reply;
      void this.global.presentToast(
        errors?.[0]?.errorMessage || MeetingRoomReservationErrorMessages.initiate,
        true,
      );
      // Somebody else may have taken the room: show what is free now.
      this.load();
    } else if (failure instanceof HttpErrorResponse && failure.status === 403) {
      this.analytics.track('BOOKING_ACTION_NEEDED', {
        product: ProductType.MEETING_ROOM,
        reason: BookingActionNeededReason.LOGIN_NEEDED,
      });
    }
  }

  protected load(): void {
    this.rooms.load(this.query().get('selectedDate'));
  }
}
