import { inject, Injectable } from '@angular/core';

import { BookingFailureService } from '../booking-failure.service';
import { getMeetingRoomReservationErrorModalConfig } from './meeting-room-failure-modals';
import type { MeetingRoomReservationError } from './meeting-room-reservation.model';

interface WayOn {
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
    { callback, workspaceId, capacity, selectedDate }: WayOn = {},
  ): void {
    this.failures.tell(getMeetingRoomReservationErrorModalConfig(error), {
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
