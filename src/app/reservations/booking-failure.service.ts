import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';

interface WayOn {
  callback?: () => void;
  /** The page on which the booking began. */
  beginAgain?: { commands: unknown[]; queryParams?: Params };
}

/** Tells the member why nothing is booked, and leads on from there. */
@Injectable({ providedIn: 'root' })
export class BookingFailureService {
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly pages = inject(NavController);

  /** Without a callback the member begins again, or looks under their bookings. */
  tell(config: GenericStatusModalConfig, { callback, beginAgain }: WayOn): void {
    this.statusModal.setAndOpen({
      config,
      onClose: () => {
        if (callback) {
          callback();
        } else if (beginAgain) {
          const { commands, queryParams } = beginAgain;
          void this.pages.navigateForward(commands, { queryParams });
        } else {
          // No way back to a page that would book a second time.
          void this.pages.navigateRoot('/tabs/bookings');
        }
      },
    });
  }
}
