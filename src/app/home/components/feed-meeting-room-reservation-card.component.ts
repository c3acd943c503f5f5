import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import type { BookingCardData } from '../../bookings/booking-card.model';
import { MeetingRoomBookingCardComponent } from '../../bookings/components/meeting-room-booking-card.component';
import type { ListedRoomReservation } from '../../bookings/meeting-rooms/room-booking-card';
import type { FeedCard } from '../feed.model';

/** A meeting room that the member has booked. */
@Component({
  selector: 'app-feed-meeting-room-reservation-card-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MeetingRoomBookingCardComponent],
  template: `
    @if (booking(); as booking) {
      <app-meeting-room-booking-card
        [config]="booking"
        [analyticsConfig]="config().data?.analytics"
        (bookingCardClickEvent)="open($event)"
      />
    }
  `,
})
export class FeedMeetingRoomReservationCardComponent {
  readonly config =
    input.required<FeedCard<{ heading?: string; reservation: ListedRoomReservation }>>();

  private readonly pages = inject(NavController);
  protected readonly booking = computed<BookingCardData<ListedRoomReservation> | null>(() => {
    const payload = this.config().data?.data;
    return payload ? { ...payload, source: 'feed', hideCtas: false } : null;
  });

  protected open(reservationId: string): void {
    void this.pages.navigateForward(['/meeting-room/bookings/details', reservationId]);
  }
}
