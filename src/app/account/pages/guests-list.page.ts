import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { ProductType } from '../../core/constants/product-type';
import { ThemeColor } from '../../core/constants/ui';
import { UserService } from '../../core/session/user.service';
import { BookingMemberType } from '../../reservations/booking-member-type';
import { AddGuestModalComponent } from '../../reservations/guests/add-guest.modal';
import type { Guest, GuestsList } from '../../reservations/guests/guest.model';
import { GuestErrorMessages } from '../../reservations/guests/guest-messages';
import { GuestsListCardComponent } from '../../reservations/guests/guests-list-card.component';
import { GuestsService } from '../../reservations/guests/guests.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { NullStateComponent, type NullStateConfig } from '../../ui/null-state/null-state.component';
import { PageComponent } from '../../ui/page/page.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';

/** The guests whom a member has saved for desk bookings. */
@Component({
  selector: 'app-guests-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddGuestModalComponent,
    ButtonComponent,
    GuestsListCardComponent,
    NullStateComponent,
    PageComponent,
  ],
  template: `
    <app-page [heading]="isTeam() ? 'External Guests' : 'My Guests'">
      <div class="stack">
        @if (request.isLoading() && !guests().length) {
          <div class="skeleton">
            @for (row of [1, 2, 3, 4]; track row) {
              <i style="height: 80px"></i>
            }
          </div>
        } @else {
          @for (guest of guests(); track guest._id) {
            <app-guests-list-card
              [config]="{ guest, isSelectable: false, isDeletable: isFull() }"
              (guestDeletionEvent)="remove(guest)"
            />
          } @empty {
            <app-null-state [config]="nothingToShow()" />
          }
        }
      </div>
      <app-button footer [field]="addButton()" (btnClick)="addGuest()" />
    </app-page>
    @if (isAdding()) {
      <app-add-guest-modal (modalDismissEvent)="finishAdding($event)" />
    }
  `,
  styles: `
    app-guests-list-card {
      padding-inline: var(--app-space-4);
      background: var(--app-card);
    }
    app-null-state {
      padding-top: 80px;
    }
  `,
})
export default class GuestsListComponent {
  private readonly guestsService = inject(GuestsService);
  private readonly global = inject(GlobalService);
  private readonly account = inject(UserService).defaultAccount;

  /** Null until the first successful load. A later failure keeps the old list. */
  private readonly list = signal<GuestsList | null>(null);
  protected readonly request = new LatestRequest(this.list);
  protected readonly isAdding = signal(false);

  protected readonly isTeam = computed(() => this.account() === ProductType.CORPORATE);
  private readonly isForbidden = computed(() => {
    const allowed = this.list()?.guestReservation?.allowedGuestTypes;
    return this.isTeam() && !!allowed && !allowed.includes(BookingMemberType.CORPORATE_GUEST);
  });
  protected readonly guests = computed(() => (!this.isForbidden() && this.list()?.guests) || []);
  private readonly most = computed(() => this.list()?.guestReservation?.maxGuestCount ?? Infinity);
  /** Whether the list holds the maximum of guests. Only then can the member delete some, to make room. */
  protected readonly isFull = computed(() => this.guests().length >= this.most());
  protected readonly nothingToShow = computed<NullStateConfig>(() => ({
    imageUrl: 'assets/images/no-result-found.svg',
    heading: this.isForbidden()
      ? GuestErrorMessages.externalGuestsPermissionError
      : this.list()
        ? GuestErrorMessages.guestsNullState
        : this.request.failure()?.reason || GuestErrorMessages.listFetch,
    color: ThemeColor.LIGHT,
  }));
  protected readonly addButton = computed(() =>
    getFooterButtonConfig({
      label: this.list() || this.request.isLoading() ? 'Add Guest' : 'Retry',
      disabled: this.request.isLoading() || this.isForbidden(),
    }),
  );

  ionViewWillEnter(): void {
    this.load();
  }

  protected addGuest(): void {
    if (!this.list()) {
      this.load();
    } else if (this.isFull()) {
      void this.global.presentToast(`A maximum of ${this.most()} guests can be added.`, true);
    } else {
      this.isAdding.set(true);
    }
  }

  protected finishAdding({ data }: ModalClosing<{ guest: Guest }>): void {
    this.isAdding.set(false);
    const guest = data?.guest;
    if (guest) {
      // The list may already contain this guest, if the reply to an earlier attempt was lost.
      this.update((guests) => [...guests.filter(({ _id }) => _id !== guest._id), guest]);
    }
  }

  protected remove({ _id }: Guest): void {
    this.update((guests) => guests.filter((guest) => guest._id !== _id));
  }

  /** Changes the list on the screen first, because loading it again may fail. */
  private update(change: (guests: Guest[]) => Guest[]): void {
    this.list.update((list) => list && { ...list, guests: change(list.guests ?? []) });
    this.load();
  }

  private load(): void {
    this.request.send(dataOf(this.guestsService.getGuestsList(), GuestErrorMessages.listFetch), {
      next: (list) => {
        this.list.set(list);
      },
    });
  }
}
