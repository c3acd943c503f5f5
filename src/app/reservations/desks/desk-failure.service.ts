import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { GlobalService } from '../../core/common/global.service';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { getDeskReservationErrorModalConfig } from './desk-failure-modals';
import type { DeskReservationError } from './desk-prebooking.model';

/** Tells the member why there is no booking, and leads on from there. */
@Injectable({ providedIn: 'root' })
export class DeskFailureService {
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);

  /** Without a callback the member may begin again, or look under their bookings. */
  handleDeskReservationError(
    error: DeskReservationError | undefined,
    { callback, workspaceId }: { callback?: () => void; workspaceId?: string } = {},
  ): void {
    this.statusModal.setAndOpen({
      config: getDeskReservationErrorModalConfig(error),
      onClose: () => {
        if (callback) {
          callback();
        } else if (workspaceId) {
          void this.pages.navigateForward(['/tavlo/book', workspaceId]);
        } else {
          // No way back to a page that would book a second time.
          void this.pages.navigateRoot('/tabs/bookings');
        }
      },
    });
  }

  showMemberLimitError(maxGuestSelectionCount: number): void {
    void this.global.presentToast(
      `A maximum of ${maxGuestSelectionCount + 1} members are allowed per booking`,
      true,
    );
  }
}
