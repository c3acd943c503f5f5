import { inject, Injectable } from '@angular/core';

import { GlobalService } from '../../core/common/global.service';
import { BookingFailureService } from '../booking-failure.service';
import { getDeskReservationErrorModalConfig } from './desk-failure-modals';
import type { DeskReservationError } from './desk-prebooking.model';

@Injectable({ providedIn: 'root' })
export class DeskFailureService {
  private readonly failures = inject(BookingFailureService);
  private readonly global = inject(GlobalService);

  handleDeskReservationError(
    error: DeskReservationError | undefined,
    { callback, workspaceId }: { callback?: () => void; workspaceId?: string } = {},
  ): void {
    this.failures.showFailure(getDeskReservationErrorModalConfig(error), {
      callback,
      beginAgain: workspaceId ? { commands: ['/tavlo/book', workspaceId] } : undefined,
    });
  }

  showMemberLimitError(maxGuestSelectionCount: number): void {
    void this.global.presentToast(
      `A maximum of ${maxGuestSelectionCount + 1} members are allowed per booking`,
      true,
    );
  }
}
