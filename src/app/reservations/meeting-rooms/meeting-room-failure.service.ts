import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { getMeetingRoomReservationErrorModalConfig } from './meeting-room-failure-modals';
import type { MeetingRoomReservationError } from './meeting-room-reservation.model';

interface WayOn {
  callback?: () => void;
  workspaceId?: string;
  capacity?: number;
}

/** Tells the member why no room is booked, and leads on from there. */
@Injectable({ providedIn: 'root' })
export class MeetingRoomFailureService {
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly pages = inject(NavController);

  /** Without a callback the member may begin again, or look under their bookings. */
  handleReservationFailure(
    error: MeetingRoomReservationError | undefined,
    { callback, workspaceId, capacity }: WayOn = {},
  ): void {
    this.statusModal.setAndOpen({
      config: getMeetingRoomReservationErrorModalConfig(error),
      onClose: () => {
        if (callback) {
          callback();
        } else if (workspaceId && capacity) {
          void this.pages.navigateForward(['/meeting-room/book', workspaceId, capacity]);
        } else {
          // No way back to a page that would book a second time.
          void this.pages.navigateRoot('/tabs/bookings');
        }
      },
    });
  }
}
