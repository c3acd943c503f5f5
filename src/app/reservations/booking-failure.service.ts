import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';

interface NextStep {
  callback?: () => void;
  /** The page on which the booking began. */
  beginAgain?: { commands: unknown[]; queryParams?: Params };
}

/** Shows why a booking failed, and goes on when the member closes the message. */
@Injectable({ providedIn: 'root' })
export class BookingFailureService {
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly pages = inject(NavController);

  /** Shows the message. When the member closes it, runs `callback`, or opens `beginAgain` or the list of bookings. */
  showFailure(config: GenericStatusModalConfig, { callback, beginAgain }: NextStep): void {
    this.statusModal.setAndOpen({
      config,
      onClose: () => {
        if (callback) {
          callback();
        } else if (beginAgain) {
          const { commands, queryParams } = beginAgain;
          void this.pages.navigateForward(commands, { queryParams });
        } else {
          // `navigateRoot` leaves no way back to a page on which the member could book a second time.
          void this.pages.navigateRoot('/tabs/bookings');
        }
      },
    });
  }
}
