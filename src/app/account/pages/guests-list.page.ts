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
  templateUrl: './guests-list.page.html',
  styleUrl: './guests-list.page.css',
})
export default class GuestsListComponent {
  private readonly guests = inject(GuestsService);
  private readonly global = inject(GlobalService);
  private readonly account = inject(UserService).defaultAccount;

  protected readonly request = new LatestRequest();
  /** Nothing until it could be loaded; a later failure leaves what was there. */
  private readonly list = signal<GuestsList | null>(null);
  protected readonly isAdding = signal(false);

  protected readonly heading = computed(() =>
    this.account() === ProductType.CORPORATE ? 'External Guests' : 'My Guests',
  );
  private readonly isForbidden = computed(() => {
    const allowed = this.list()?.guestReservation?.allowedGuestTypes;
    return (
      this.account() === ProductType.CORPORATE &&
      !!allowed &&
      !allowed.includes(BookingMemberType.CORPORATE_GUEST)
    );
  });
  private readonly most = computed(() => this.list()?.guestReservation?.maxGuestCount ?? Infinity);
  /** Once the list is full, another guest takes the place of one in it. */
  protected readonly rows = computed(() => {
    const guests = (!this.isForbidden() && this.list()?.guests) || [];
    const isDeletable = guests.length >= this.most();
    return guests.map((guest) => ({ guest, isSelectable: false, isDeletable }));
  });
  protected readonly nothingToShow = computed<NullStateConfig>(() => ({
    imageUrl: 'assets/images/no-result-found.svg',
    heading: this.isForbidden()
      ? GuestErrorMessages.externalGuestsPermissionError
      : this.list()
        ? GuestErrorMessages.guestsNullState
        : GuestErrorMessages.listFetch,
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
    } else if (this.rows().length < this.most()) {
      this.isAdding.set(true);
    } else {
      void this.global.presentToast(`A maximum of ${this.most()} guests can be added.`, true);
    }
  }

  protected finishAdding({ data }: ModalClosing<{ guest: Guest }>): void {
    this.isAdding.set(false);
    if (data?.guest) {
      this.load();
    }
  }

  protected load(): void {
    this.request.send(dataOf(this.guests.getGuestsList()), {
      next: (list) => {
        this.list.set(list);
      },
      error: () => {
        void this.global.presentToast(GuestErrorMessages.listFetch, true);
      },
    });
  }
}
