import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { Observable } from 'rxjs';

import { UNKNOWN_ERROR_REASON } from '../../checkout/booking-failure-modals';
import { PaymentMode } from '../../checkout/payment.model';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { BookingEventProps } from '../../core/analytics/booking-event-props.model';
import { answerOrNull } from '../../core/api/answer';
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

/** What differs between desks and meeting rooms when a booking is paid from the wallet. */
export interface WalletBooking<Data> {
  product: ProductType;
  /** Undefined when the answer contains no booking. The answer then counts as lost. */
  successPathOf: (data: Partial<Data>) => string | undefined;
  describe: (data: Data) => BookingEventProps;
  /** Shows why the booking failed, or that its result is unknown. `data` is the refused booking, if it was sent. */
  showFailure: (failure?: ConfirmationFailure, data?: Partial<Data>) => void;
}

const LOST_ANSWER: ConfirmationFailure = { errorCode: 'CONFIRM_API_HTTP_ERROR' };

/** Confirms a booking that is paid from the wallet, and opens its page. */
@Injectable({ providedIn: 'root' })
export class WalletConfirmationService {
  private readonly reservations = inject(ReservationService);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);

  /** An ended session counts as a refusal. Otherwise members would sign in again and think that they have booked. */
  async confirm<Data>(
    call: Observable<ConfirmationReply<Data>>,
    booking: WalletBooking<Data>,
  ): Promise<void> {
    const reply = await answerOrNull(call);
    // Reload the list even after a lost answer: the member is sent there to see whether there is a booking.
    this.reservations.setBookingListUpdate();
    const { success, data, errors } = reply ?? {};
    const successPath = success && data ? booking.successPathOf(data) : undefined;
    if (data && successPath) {
      this.trackBooking(() => booking.describe(data));
      await this.pages.navigateRoot(successPath);
      return;
    }
    const isUnknown = !reply || success;
    const failure = isUnknown ? LOST_ANSWER : errors?.[0];
    booking.showFailure(failure, isUnknown ? undefined : data);
    this.analytics.track('BOOKING_FAILED', {
      reason: failure?.errorCode ?? UNKNOWN_ERROR_REASON,
      product: booking.product,
      paymentMode: PaymentMode.DOVUZEVAVE,
    });
  }

  /** An error in `describe` must not keep the member from the next page. */
  private trackBooking(describe: () => BookingEventProps): void {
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
