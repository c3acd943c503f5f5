import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import {
  type BookingFact,
  BookingFactsComponent,
} from '../../reservations/components/booking-facts.component';
import type { MeetingRoomBookingDetailsContentConfig } from '../room-reservation-view';

/** A booked room in three lines: where, which day and which hours. */
@Component({
  selector: 'app-meeting-room-booking-details-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BookingFactsComponent],
  template: `<app-booking-facts [facts]="facts()" />`,
})
export class MeetingRoomBookingDetailsContentComponent {
  readonly config = input.required<MeetingRoomBookingDetailsContentConfig>();

  protected readonly facts = computed<BookingFact[]>(() => {
    const booking = this.config();
    return [
      {
        icon: CommonIconsUrls.MEETING_ROOM_WORKSPACE_MINI,
        text: booking.seaterLabel,
        notes: [`${booking.workspaceDisplayName} | ${booking.roomName}`, booking.formattedAddress],
      },
      { icon: CommonIconsUrls.CALENDAR_ICON, text: booking.dateLabel },
      { icon: CommonIconsUrls.CLOCK_DARK, text: booking.timeLabel },
    ];
  });
}
