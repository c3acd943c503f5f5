import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';

/** Tells the member why nothing is booked, and leads on from there. */
@Injectable({ providedIn: 'root' })
export class BookingFailureService {
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly pages = inject(NavController);

  /** Without a callback the member begins again, or looks under their bookings. */
  tell(
    config: GenericStatusModalConfig,
    { callback, beginAgain }: { callback?: () => void; beginAgain?: unknown[] },
  ): void {
    this.statusModal.setAndOpen({
      config,
      onClose: () => {
        if (callback) {
          callback();
        } else if (beginAgain) {
          void this.pages.navigateForward(beginAgain);
        } else {
          // No way back to a page that would book a second time.
          void this.pages.navigateRoot('/tabs/bookings');
        }
      },
    });
  }
}
