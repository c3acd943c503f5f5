import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import type { BookingCardData, DeskReservation } from '../../bookings/booking-card.model';
import { TavloBookingCardComponent } from '../../bookings/components/tavlo-booking-card.component';
import type { FeedCard } from '../feed.model';

/** A desk that the member has booked. */
@Component({
  selector: 'app-feed-reservation-card-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TavloBookingCardComponent],
  template: `
    @if (booking(); as booking) {
      <app-tavlo-booking-card
        [config]="booking"
        [analyticsConfig]="config().data?.analytics"
        (bookingCardClickEvent)="open($event)"
      />
    }
  `,
})
export class FeedReservationCardComponent {
  readonly config = input.required<FeedCard<{ heading?: string; reservation: DeskReservation }>>();

  private readonly pages = inject(NavController);
  protected readonly booking = computed<BookingCardData<DeskReservation> | null>(() => {
    const payload = this.config().data?.data;
    return payload ? { ...payload, source: 'feed', hideCtas: false } : null;
  });

  protected open(reservationId: string): void {
    void this.pages.navigateForward(['/bookings/details', reservationId]);
  }
}
