import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, type Observable, tap } from 'rxjs';

import { UNKNOWN_ERROR_REASON } from '../checkout/booking-failure-modals';
import { PaymentMode } from '../checkout/payment.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import type { BookingEventProps } from '../core/analytics/booking-event-props.model';
import type { ProductType } from '../core/constants/product-type';
import { logError } from '../core/errors/console';
import { ReservationService } from './reservation.service';

export interface ConfirmationFailure {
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
  /** An answer that names no booking is as good as none. */
  isBooked: (data?: Data) => boolean;
  describe: (data?: Data) => BookingEventProps;
  /** Tells the member why there is no booking; a refusal may leave out what it is about. */
  explain: (failure?: ConfirmationFailure, data?: Partial<Data>) => void;
}

/** The answer got lost. */
const UNKNOWN: ConfirmationFailure = { errorCode: 'CONFIRM_API_HTTP_ERROR' };

/** Turns a booking in the making into one that is paid from the wallet. */
@Injectable({ providedIn: 'root' })
export class WalletConfirmationService {
  private readonly reservations = inject(ReservationService);
  private readonly analytics = inject(AnalyticsService);

  /**
   * Ends without a value when nobody knows whether there is a booking; the member has then read what to do.
   * A session that has ended is a refusal too: who signs in again would count on the booking.
   */
  confirm<Data, Reply extends ConfirmationReply<Data>>(
    call: Observable<Reply>,
    booking: WalletBooking<Data>,
  ): Observable<Reply> {
    const explain = (failure?: ConfirmationFailure, data?: Partial<Data>) => {
      booking.explain(failure, data);
      this.analytics.track('BOOKING_FAILED', {
        reason: failure?.errorCode ?? UNKNOWN_ERROR_REASON,
        product: booking.product,
        paymentMode: PaymentMode.DOVUZEVAVE,
      });
    };
    return call.pipe(
      tap((reply) => {
        if (reply.success && !booking.isBooked(reply.data)) {
          throw new Error('The confirmation says nothing');
        }
      }),
      catchError(() => {
        explain(UNKNOWN);
        // The member is sent to the list, to see whether there is a booking.
        this.reservations.setBookingListUpdate();
        return EMPTY;
      }),
      tap(({ success, data, errors }) => {
        if (success) {
          this.announce(() => booking.describe(data));
        } else {
          explain(errors?.[0], data);
        }
        this.reservations.setBookingListUpdate();
      }),
    );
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
