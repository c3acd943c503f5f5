import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import type { BackendAnalyticsEvent } from '../../core/analytics/tracking.model';
import { countVisibilityChanges } from '../../core/api/when-shown';
import { ReservationStatus } from '../../core/constants/reservation-status';
import { ReservationService } from '../../reservations/reservation.service';
import type { BookingCardData } from '../booking-card.model';
import {
  type ListedRoomReservation,
  parseMRBookingCardData,
} from '../meeting-rooms/room-booking-card';
import { BookedByComponent } from './booked-by.component';
import { BookingCardFrameComponent } from './booking-card-frame.component';

/** Shows a meeting-room booking in the list of bookings or on Home. */
@Component({
  selector: 'app-meeting-room-booking-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BookedByComponent, BookingCardFrameComponent],
  template: `
    <app-booking-card-frame
      [card]="card()"
      [analyticsConfig]="analyticsConfig()"
      (opened)="bookingCardClickEvent.emit(card()._id)"
    >
      @if (card().user; as user) {
        <app-booked-by besidePicture [person]="user" />
      }
    </app-booking-card-frame>
  `,
  styles: `
    :host {
      display: block;
    }
    app-booked-by {
      margin-top: var(--app-space-1);
    }
  `,
})
export class MeetingRoomBookingCardComponent {
  readonly config = input.required<BookingCardData<ListedRoomReservation>>();
  readonly analyticsConfig = input<{ onclick?: BackendAnalyticsEvent }>();
  /** The reservation's id. */
  readonly bookingCardClickEvent = output<string>();

  private readonly reservations = inject(ReservationService);
  private readonly visibilityChanges = countVisibilityChanges();
  protected readonly card = computed(() => {
    this.visibilityChanges();
    const { reservation, ...entry } = this.config();
    const news = this.reservations.hasJustCancelled(reservation._id)
      ? { bookingStatus: ReservationStatus.CANCELLED }
      : {};
    return parseMRBookingCardData({ ...entry, reservation: { ...reservation, ...news } });
  });
}
