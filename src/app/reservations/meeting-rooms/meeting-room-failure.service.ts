/*
 * Shows the dialog for a failed meeting room booking and tells `BookingFailureService` how the
 * member can go on.
 */
import { inject, Injectable } from '@angular/core';

import { BookingFailureService } from '../booking-failure.service';
import { getMeetingRoomReservationErrorModalConfig } from './meeting-room-failure-modals';
import type { MeetingRoomReservationError } from './meeting-room-reservation.model';

interface NextStep {
  callback?: () => void;
  workspaceId?: string;
  capacity?: number;
  selectedDate?: string;
}

@Injectable({ providedIn: 'root' })
export class MeetingRoomFailureService {
  private readonly failures = inject(BookingFailureService);

  handleReservationFailure(
    error: MeetingRoomReservationError | undefined,
    { callback, workspaceId, capacity, selectedDate }: NextStep = {},
  ): void {
    // `beginAgain` needs both the workspace and a capacity other than 0, since both are parts of
    // the route. For workspace "w1" and capacity 4, the commands are "/meeting-room/book", "w1"
    // and 4. A missing `selectedDate` does not prevent it.
    this.failures.showFailure(getMeetingRoomReservationErrorModalConfig(error), {
      callback,
      beginAgain:
        workspaceId && capacity
          ? {
              commands: ['/meeting-room/book', workspaceId, capacity],
              queryParams: { selectedDate },
            }
          : undefined,
    });
  }
}
