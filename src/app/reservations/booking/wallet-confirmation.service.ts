import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { Observable } from 'rxjs';

import { UNKNOWN_ERROR_REASON } from '../../checkout/booking-failure-modals';
import { PaymentMode } from '../../checkout/payment.model';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { BookingEventProps } from '../../core/analytics/booking-event-props.model';
import { answerTo } from '../../core/api/answer';
import type { ProductType } from '../../core/constants/product-type';
import { logError } from '../../core/errors/console';
import { ReservationService } from '../reservation.service';

interface ConfirmationFailure {
  errorCode: string;
  errorMessage?: string;
}

interface ConfirmationReply<Data> {
  success: boolean;
  data?: Data;
  errors?: ConfirmationFailure[];
}

/** What a product knows of its own confirmation. */
export interface WalletBooking<Data> {
  product: ProductType;
  /** Nothing when the answer names no booking: it is as good as none. */
  successPathOf: (data: Partial<Data>) => string | undefined;
  describe: (data: Data) => BookingEventProps;
  /** Tells the member why there is no booking; a refusal may leave out what it is about. */
  explain: (failure?: ConfirmationFailure, data?: Partial<Data>) => void;
}

/** The answer got lost. */
const UNKNOWN: ConfirmationFailure = { errorCode: 'CONFIRM_API_HTTP_ERROR' };

/** Turns a booking in the making into one that is paid from the wallet, and opens its page. */
@Injectable({ providedIn: 'root' })
export class WalletConfirmationService {
  private readonly reservations = inject(ReservationService);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);

  /** A session that has ended is a refusal too: who signs in again would count on the booking. */
  async confirm<Data>(
    call: Observable<ConfirmationReply<Data>>,
    booking: WalletBooking<Data>,
  ): Promise<void> {
    const reply = await answerTo(call);
    // Also after a lost answer: the member is sent to the list, to see whether there is a booking.
    this.reservations.setBookingListUpdate();
    const { success, data, errors } = reply ?? {};
    const successPath = success && data ? booking.successPathOf(data) : undefined;
    if (data && successPath) {
      this.announce(() => booking.describe(data));
      await this.pages.navigateRoot(successPath);
      return;
    }
    const isUnknown = !reply || success;
    const failure = isUnknown ? UNKNOWN : errors?.[0];
    booking.explain(failure, isUnknown ? undefined : data);
    this.analytics.track('BOOKING_FAILED', {
      reason: failure?.errorCode ?? UNKNOWN_ERROR_REASON,
      product: booking.product,
      paymentMode: PaymentMode.DOVUZEVAVE,
    });
  }

  /** What the reports miss must not undo a booking. */
  private announce(describe: () => BookingEventProps): void {
    let event: BookingEventProps = {};
    try {
      event = describe();
    } catch (failure) {
      logError(failure);
    }
    this.analytics.trackBookingSuccess(event);
    this.reservations.postReservationConfirmation(event);
  }
}
