import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Subject } from 'rxjs';

import { GlobalService } from '../core/common/global.service';
import { returnTo } from '../core/common/leave-once';
import { UtilsService } from '../core/common/utils.service';
import { ButtonFill } from '../core/constants/ui';
import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';
import { ReservationModalAction } from './booking-failure-modals';
import type { Settlement } from './payment-settlement.service';
import type { TakenPayment } from './taken-payments.service';

const PAGES: Partial<Record<string, string>> = {
  [ReservationModalAction.FEED]: '/tabs/feed',
  [ReservationModalAction.BOOKINGS_TAB]: '/tabs/bookings',
};

const VIEW_BOOKING = 'VIEW_BOOKING';

/** Tells the member what has become of a payment, and leads on from there. */
@Injectable({ providedIn: 'root' })
export class PaymentNewsService {
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly utils = inject(UtilsService);
  /** Credits of an earlier payment are there, and the member has read of it. */
  readonly creditsCame$ = new Subject<void>();

  /** To the member who has just paid, or else `about` what; `goOn` leads to where they came from. */
  async tell(settlement: Settlement, goOn: () => void, about?: string): Promise<void> {
    if (settlement.type === 'SIGNED_OUT') {
      void this.global.presentToast(
        'Your payment was received. Sign in again and check your bookings or credits.',
        true,
      );
    } else if (settlement.type === 'SHOWN') {
      await this.pages.navigateRoot(settlement.page);
    } else {
      const beganOn = settlement.type === 'REFUSED' && !about && settlement.beganOn;
      const goBack = beganOn && (() => void returnTo(this.pages, beganOn));
      this.open(settlement.message, goBack || goOn, about);
    }
  }

  /** To a member who is doing something else by now: no page moves without a tap. */
  async tellLate(settlement: Settlement, { amount, what = '' }: TakenPayment): Promise<void> {
    const rupees = this.global.getCurrency(amount, '1.2-2');
    if (settlement.type === 'TOLD') {
      const instruction = `Your earlier payment of ${rupees} has gone through.`;
      this.open({ ...settlement.message, instruction }, () => {
        this.goOnWithCredits();
      });
      return;
    }
    if (settlement.type !== 'SHOWN') {
      const about = `This is about your earlier payment of ${rupees}.`;
      await this.tell(settlement, () => undefined, about);
      return;
    }
    this.statusModal.setAndOpen({
      config: {
        heading: 'Booking Confirmed!',
        description: what,
        instruction: `Your payment of ${rupees} has gone through.`,
        buttonConfigs: [
          { label: 'Close', fill: ButtonFill.OUTLINE },
          { id: VIEW_BOOKING, label: 'View Booking' },
        ],
      },
      onClose: ({ clickedButtonConfig }) => {
        if (clickedButtonConfig?.id === VIEW_BOOKING) {
          void this.pages.navigateRoot(settlement.page);
        }
      },
    });
  }

  /** A booking that waits for credits need not ask for them again. */
  private goOnWithCredits(): void {
    this.creditsCame$.next();
    const booking = this.router.parseUrl(this.router.url).queryParamMap.get('redirectUrl');
    if (booking) {
      void this.utils.navigateToRedirectUrlWithFallback(booking);
    }
  }

  private open(config: GenericStatusModalConfig, goOn: () => void, about = ''): void {
    this.statusModal.setAndOpen({
      config: { ...config, instruction: `${about} ${config.instruction ?? ''}`.trim() },
      onClose: ({ clickedButtonConfig }) => {
        const page = PAGES[clickedButtonConfig?.id ?? ''];
        if (page) {
          void this.pages.navigateRoot(page);
        } else {
          goOn();
        }
      },
    });
  }
}
