import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf, Refusal } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { ButtonExpand, ButtonFill, FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { leaveOnce } from '../../core/navigation/leave-once';
import { BookingMemberType } from '../../reservations/booking-member-type';
import { AddGuestModalComponent } from '../../reservations/guests/add-guest.modal';
import {
  GuestErrorMessages,
  MemberTabInfoMessages,
} from '../../reservations/guests/guest-messages';
import type { Guest, GuestsList } from '../../reservations/guests/guest.model';
import { GuestsListCardComponent } from '../../reservations/guests/guests-list-card.component';
import { GuestsService } from '../../reservations/guests/guests.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { NullStateComponent } from '../../ui/null-state/null-state.component';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { ChosenMembers } from './chosen-members';
import { ColleagueRowComponent } from './colleague-row.component';
import { OwnRowComponent } from './own-row.component';

/** Lets the member tick saved guests, delete them, or save a new one. */
@Component({
  selector: 'app-saved-guests',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddGuestModalComponent,
    ButtonComponent,
    ColleagueRowComponent,
    GuestsListCardComponent,
    LoadingComponent,
    NullStateComponent,
    OwnRowComponent,
  ],
  template: `
    @if (isTeam) {
      <p>{{ info }}</p>
    }
    @if (request.isLoading() || !members.isReady()) {
      <div class="skeleton"><i></i><i></i><i></i><i></i></div>
    } @else if (request.failure()) {
      <app-loading [request]="request" />
    } @else if (isAllowed()) {
      <app-button [field]="newGuestButton" (btnClick)="askForGuest()" />
      @if (isTeam) {
        @if (rows().length) {
          <p class="counts"><span></span>Total: {{ rows().length }} External Guests</p>
        } @else {
          <app-null-state [config]="{ imageUrl, heading: messages.guestsNullState }" />
        }
      } @else {
        <app-own-row />
      }
      @for (colleague of colleagues(); track colleague._id) {
        <app-colleague-row [colleague]="colleague" (chosen)="members.toggle(colleague)" />
      }
      @for (row of rows(); track row.guest._id) {
        <app-guests-list-card
          [config]="row"
          (guestSelectionEvent)="toggle(row.guest)"
          (guestDeletionEvent)="remove($event)"
        />
      }
    } @else {
      <app-null-state [config]="{ imageUrl, heading: messages.externalGuestsPermissionError }" />
    }
    @if (isSheetOpen()) {
      <app-add-guest-modal (modalDismissEvent)="add($event)" />
    }
  `,
  styleUrl: './people.css',
})
export class SavedGuestsComponent {
  protected readonly members = inject(ChosenMembers);
  private readonly global = inject(GlobalService);
  private readonly leave = leaveOnce();

  protected readonly isTeam = this.members.account === ProductType.CORPORATE;
  private readonly type = this.isTeam
    ? BookingMemberType.CORPORATE_GUEST
    : BookingMemberType.USER_GUEST;
  protected readonly request = new LatestRequest();
  protected readonly isSheetOpen = signal(false);
  private readonly guests = signal<readonly Guest[]>([]);
  private readonly policy = signal<GuestsList['guestReservation']>(undefined);

  protected readonly info = MemberTabInfoMessages.externalGuestTabInfo;
  protected readonly messages = GuestErrorMessages;
  protected readonly imageUrl = 'assets/images/no-result-found.svg';
  protected readonly newGuestButton = {
    label: 'New Guest',
    fill: ButtonFill.OUTLINE,
    expand: ButtonExpand.BLOCK,
    size: UiSize.LARGE,
    color: ThemeColor.PRIMARY,
    fontWeight: FontWeight.BOLDER,
    iconPath: CommonIconsUrls.ADD_PRIMARY,
  };
  protected readonly isAllowed = computed(
    () => !this.isTeam || (this.policy()?.allowedGuestTypes?.includes(this.type) ?? true),
  );
  protected readonly rows = computed(() =>
    this.guests().map((guest) => {
      const { isEligible = true, reason } = guest.eligibility ?? {};
      // Show guests who already have a desk as selected. If no team pays, `reason` means this only when the member
      // adds people to a confirmed booking.
      const isTaken = !!reason && (this.isTeam ? !isEligible : !this.members.editedPrebookingId);
      return {
        guest,
        selected: isTaken || this.members.has(guest._id),
        isSelectable: isEligible,
        disabledReason: reason,
      };
    }),
  );

  /** Colleagues stay in the booking when the member switches from the team's account to their own. */
  protected readonly colleagues = computed(() =>
    this.isTeam
      ? []
      : this.members
          .savedMembers()
          .filter(({ type }) => type === BookingMemberType.COLLEAGUE)
          .map(({ _id = '', name = '', ...member }) => ({ ...member, _id, name })),
  );

  constructor() {
    this.request.send(dataOf(inject(GuestsService).getGuestsList(this.members.prebookingId())), {
      next: ({ guests = [], guestReservation }) => {
        this.policy.set(guestReservation);
        this.members.maxGuestSelectionCount.set(guestReservation?.maxGuestSelectionCount);
        this.guests.set(guests);
      },
      error: (failure: unknown) => {
        // Leave only after a refusal. After other failures, the page keeps the chosen members for another try.
        if (failure instanceof Refusal) {
          void this.global.presentToast(failure.message, true);
          this.leave();
        }
      },
    });
  }

  protected toggle(guest: Guest): void {
    this.members.toggle({ ...guest, type: this.type });
  }

  protected askForGuest(): void {
    const limit = this.policy()?.maxGuestCount ?? Infinity;
    if (this.guests().length < limit) {
      this.isSheetOpen.set(true);
    } else {
      void this.global.presentToast(`A maximum of ${limit} guests can be added.`, true);
    }
  }

  protected add({ data }: ModalClosing<{ guest: Guest }>): void {
    this.isSheetOpen.set(false);
    const guest = data?.guest;
    if (guest && this.guests().every(({ _id }) => _id !== guest._id)) {
      this.guests.update((guests) => [...guests, guest]);
      this.toggle(guest);
    }
  }

  protected remove(guest: Guest): void {
    this.guests.update((guests) => guests.filter(({ _id }) => _id !== guest._id));
    void this.members.removeDeletedGuest(guest);
  }
}
