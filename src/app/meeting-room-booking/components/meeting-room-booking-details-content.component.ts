import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import {
  type BookingFact,
  BookingFactsComponent,
} from '../../reservations/components/booking-facts.component';
import type { MeetingRoomReservationSummary } from '../../reservations/meeting-rooms/meeting-room-reservation.model';
import { roomDetailsOf } from '../room-reservation-view';

/** Shows the room, the day and the hours of a booking. */
@Component({
  selector: 'app-meeting-room-booking-details-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BookingFactsComponent],
  template: `<app-booking-facts [facts]="facts()" />`,
})
export class MeetingRoomBookingDetailsContentComponent {
  readonly booking = input.required<Pick<MeetingRoomReservationSummary, 'reservation'>>();

  protected readonly facts = computed<BookingFact[]>(() => {
    const room = roomDetailsOf(this.booking().reservation);
    return [
      {
        icon: CommonIconsUrls.MEETING_ROOM_WORKSPACE_MINI,
        text: room.seaterLabel,
        notes: [room.place, room.formattedAddress],
      },
      { icon: CommonIconsUrls.CALENDAR_ICON, text: room.dateLabel },
      { icon: CommonIconsUrls.CLOCK_DARK, text: room.timeLabel },
    ];
  });
}
