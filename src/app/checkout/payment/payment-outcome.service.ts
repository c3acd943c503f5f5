import { computed, inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, firstValueFrom, fromEvent, merge, startWith, Subject } from 'rxjs';

import { escapeHtml } from '../../core/common/escape-html';
import { GlobalService } from '../../core/common/global.service';
import { UtilsService } from '../../core/common/utils.service';
import { ButtonFill } from '../../core/constants/ui';
import { returnTo } from '../../core/navigation/leave-once';
import { pathOf } from '../../core/navigation/path-of';
import { closeOverlays } from '../../core/overlays/overlays';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import type { GenericStatusModalConfig } from '../../ui/status-modal/generic-status-modal.model';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { getPaymentErrorModalConfig, ReservationModalAction } from '../booking-failure-modals';
import type { PurchaseOutcome } from '../purchase';
import { type PendingPayment, PendingPaymentsService } from './pending-payments.service';

const PAGES: Partial<Record<string, string>> = {
  [ReservationModalAction.FEED]: '/tabs/feed',
  [ReservationModalAction.BOOKINGS_TAB]: '/tabs/bookings',
};

/** Tells the member how a payment ended, and opens the next page, if there is one. */
@Injectable({ providedIn: 'root' })
export class PaymentOutcomeService {
  private readonly payments = inject(PendingPaymentsService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly utils = inject(UtilsService);
  private readonly screen = inject(ScreenBlockService);
  private readonly isBusy = computed(
    () => this.screen.isBlocked() || this.statusModal.genericStatusModalConfig !== null,
  );
  private readonly changes$ = merge(
    toObservable(this.isBusy),
    fromEvent(document, 'visibilitychange'),
  );
  /** Emits when credits from an earlier payment have arrived, and the member has closed the message about them. */
  readonly creditsArrived$ = new Subject<void>();

  /** Shows the outcome to a member who is waiting for it. `goOn` runs after a message that does not open a page. */
  async showOutcome(outcome: PurchaseOutcome, goOn: () => void): Promise<void> {
    if (outcome.type === 'SHOWN') {
      await this.pages.navigateRoot(outcome.page);
    } else {
      const beganOn = outcome.type === 'REFUSED' && outcome.beganOn;
      this.open(outcome.message, beganOn ? () => void returnTo(this.pages, beganOn) : goOn);
    }
  }

  /** Shows the outcome to a member who no longer waits for it, but only when the app is visible and not busy. */
  async showLateOutcome(payment: PendingPayment, outcome: PurchaseOutcome): Promise<void> {
    if (!(await this.removeWhenVisible(payment, this.isBusy))) {
      return;
    }
    if (outcome.type === 'REFUSED') {
      this.openAbout(payment, outcome.message);
    } else if (outcome.type === 'TOLD') {
      const instruction = `Your earlier ${this.nameOf(payment)} has gone through.`;
      this.open({ ...outcome.message, instruction }, () => {
        this.continueWithCredits(payment);
      });
    } else {
      const view = { id: outcome.page, label: 'View Booking' };
      this.open({
        heading: 'Booking Confirmed!',
        description: escapeHtml(payment.what),
        instruction: `Your ${this.nameOf(payment)} has gone through.`,
        buttonConfigs: [{ label: 'Close', fill: ButtonFill.OUTLINE }, view],
      });
    }
  }

  showStillPending(payment: PendingPayment): void {
    this.openAbout(payment, {
      ...getPaymentErrorModalConfig(
        'You have ordered this already, and it is still being confirmed. You will read here what has come of it.',
      ),
      heading: 'Payment on its way',
    });
  }

  /**
   * Waits until the member can see the outcome, then removes the payment. Returns false and removes nothing if the
   * payment was removed before, or if the member has signed out.
   */
  async removeWhenVisible(payment: PendingPayment, isBusy = () => false): Promise<boolean> {
    const isSeen = () => !isBusy() && !document.hidden;
    await firstValueFrom(this.changes$.pipe(startWith(null), filter(isSeen)));
    return this.payments.isOwn(payment) && this.payments.remove(payment);
  }

  private openAbout(payment: PendingPayment, message: GenericStatusModalConfig): void {
    const { instruction = '', buttonConfigs } = message;
    // Leave out buttons that only close the message, such as "Edit Booking": the booking may not be open under it.
    const pages = buttonConfigs.filter(({ id = '' }) => PAGES[id]);
    const fill = pages.length ? ButtonFill.OUTLINE : ButtonFill.SOLID;
    this.open({
      ...message,
      instruction: `This is about your earlier ${this.nameOf(payment)}. ${instruction}`.trim(),
      // The first button must not open a page, because the phone's Back button counts as a tap on it.
      buttonConfigs: [{ label: 'Close', fill }, ...pages],
    });
  }

  private nameOf({ amount }: PendingPayment): string {
    return amount ? `payment of ${this.global.getCurrency(amount, '1.2-2')}` : 'order';
  }

  /**
   * Reports that the credits have arrived. If the address has a `redirectUrl`, also returns to that booking. On Home,
   * where a restart leads, returns to the booking that needed the credits.
   */
  private continueWithCredits({ redirectUrl }: PendingPayment): void {
    this.creditsArrived$.next();
    const { url } = this.router;
    const booking =
      this.router.parseUrl(url).queryParamMap.get('redirectUrl') ??
      (pathOf(url) === '/tabs/feed' && redirectUrl);
    if (booking) {
      // After `closeOverlays`, forms keep the typed text until the member opens them again.
      const goOn = closeOverlays().then(() =>
        this.utils.navigateToRedirectUrlWithFallback(booking),
      );
      // A second tap on "Continue" must not open something on Home instead of the booking.
      void this.screen.blockDuring(goOn);
    }
  }

  /** Opens the message. If the id of the tapped button names a page, opens that page. Otherwise runs `goOn`. */
  private open(config: GenericStatusModalConfig, goOn: () => void = () => undefined): void {
    this.statusModal.setAndOpen({
      config,
      onClose: ({ clickedButtonConfig: { id = '' } = {} }) => {
        const page = id.startsWith('/') ? id : PAGES[id];
        if (page) {
          void this.pages.navigateRoot(page);
        } else {
          goOn();
        }
      },
    });
  }
}
