import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import type { BookedReservation, BookingCardData } from '../../bookings/booking-card.model';
import { MeetingRoomBookingCardComponent } from '../../bookings/components/meeting-room-booking-card.component';
import { TavloBookingCardComponent } from '../../bookings/components/tavlo-booking-card.component';
import { AppComponentType, type FeedCard } from '../feed.model';

/** A desk or meeting room that the member has booked. */
@Component({
  selector: 'app-feed-reservation-card-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MeetingRoomBookingCardComponent, TavloBookingCardComponent],
  template: `
    @if (booking(); as booking) {
      @if (config().data?.type === meetingRoom) {
        <app-meeting-room-booking-card
          [config]="booking"
          [analyticsConfig]="config().data?.analytics"
          (bookingCardClickEvent)="open('/meeting-room/bookings/details', $event)"
        />
      } @else {
        <app-tavlo-booking-card
          [config]="booking"
          [analyticsConfig]="config().data?.analytics"
          (bookingCardClickEvent)="open('/bookings/details', $event)"
        />
      }
    }
  `,
})
export class FeedReservationCardComponent {
  readonly config =
    input.required<FeedCard<{ heading?: string; reservation: BookedReservation }>>();

  private readonly pages = inject(NavController);
  protected readonly meetingRoom = AppComponentType.MR_RESERVATION_CARD;
  protected readonly booking = computed<BookingCardData | null>(() => {
    const payload = this.config().data?.data;
    return payload ? { ...payload, source: 'feed' } : null;
  });

  protected open(page: string, reservationId: string): void {
    void this.pages.navigateForward([page, reservationId]);
  }
}
