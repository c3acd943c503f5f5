import { inject, Injectable, Injector } from '@angular/core';
import {
  EMPTY,
  filter,
  from,
  map,
  type Observable,
  switchMap,
  take,
  throwError,
  catchError,
} from 'rxjs';

import { GlobalService } from '../../core/common/global.service';
import { UtilsService } from '../../core/common/utils.service';
import { PaymentErrorMessages } from '../payment-error-messages';
import type {
  GatewayCheckoutOptions,
  GatewayCheckoutRequest,
  GatewayPaymentError,
  GatewayPaymentResult,
} from './payment-gateway.model';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import type { User } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';

/** What the gateway reports when the member closed the sheet, on a phone and in a browser. */
const GatewayCancelCodes = {
  PAYMENT_CANCELLED_MOB: 'payment_cancelled',
  PAYMENT_CANCELLED_BROWSER: 2,
} as const;

/** Opens the payment gateway's sheet, in which the member pays in rupees. */
@Injectable({ providedIn: 'root' })
export class PaymentGatewayService {
  private readonly global = inject(GlobalService);
  private readonly utils = inject(UtilsService);
  private readonly users = inject(UserService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly injector = inject(Injector);

  /** Completes without a value when the member closes the sheet, or is signed out. */
  paymentGatewayCheckout(request: GatewayCheckoutRequest): Observable<GatewayPaymentResult> {
    return this.users.getUser().pipe(
      take(1),
      filter((user) => user !== null),
      map((user) => this.optionsFor(request, user)),
      switchMap((options) => from(this.openSheet(options))),
      catchError((failure: unknown) => {
        const parsed = this.parseRazorpayError(failure, request.payment);
        return this.checkIfUserCancelledPayment(parsed) ? EMPTY : throwError(() => parsed);
      }),
    );
  }

  /**
   * Passes on a payment that arrives only at the next start, because the phone had ended the app. If the payment has
   * failed, shows the reason.
   */
  onLatePayment(callback: (result: GatewayPaymentResult) => void): void {
    if (this.utils.isRealMobileDevice()) {
      void import('./gateway-on-phone').then(({ onRestoredPayment }) => {
        onRestoredPayment(callback, (failure) => {
          const error = this.parseRazorpayError(failure, { _id: '' });
          if (!this.checkIfUserCancelledPayment(error)) {
            void this.global.presentToast(error.displayErrorMessage, true);
          }
        });
      });
    }
  }

  parseRazorpayError(
    error: unknown,
    payment: GatewayCheckoutRequest['payment'],
  ): GatewayPaymentError {
    const record = this.readErrorRecord(error, payment);
    const description = record.description;
    return description && description !== 'undefined'
      ? { ...record, displayErrorMessage: description, eventErrorMessage: description }
      : {
          ...record,
          displayErrorMessage: PaymentErrorMessages.checkoutFail,
          eventErrorMessage: PaymentErrorMessages.checkoutFailReasonForEvent,
        };
  }

  checkIfUserCancelledPayment({ reason, code }: GatewayPaymentError): boolean {
    return this.utils.isRealMobileDevice()
      ? reason === GatewayCancelCodes.PAYMENT_CANCELLED_MOB
      : Number(code) === GatewayCancelCodes.PAYMENT_CANCELLED_BROWSER;
  }

  private optionsFor(
    { recharge, payment, additionalInfo }: GatewayCheckoutRequest,
    user: User,
  ): GatewayCheckoutOptions {
    return {
      ...this.global.getRazorpayOptions(),
      // Round to whole paise, because 19.99 times 100 is a little less than 1999.
      amount: Math.round(recharge.amount * 100),
      prefill: { email: user.email, contact: String(user.phone), name: user.name },
      notes: { userId: user._id, paymentId: payment._id, ...additionalInfo },
      customer_id: payment.customerId,
      order_id: payment.orderId,
    };
  }

  private async openSheet(options: GatewayCheckoutOptions): Promise<GatewayPaymentResult> {
    if (this.utils.isRealMobileDevice()) {
      const { openPhoneSheet } = await import('./gateway-on-phone');
      return openPhoneSheet(options);
    }
    const { openTestSheet } = await import('./gateway-in-browser');
    return openTestSheet(this.injector, options);
  }

  private readErrorRecord(
    error: unknown,
    payment: GatewayCheckoutRequest['payment'],
  ): Partial<GatewayPaymentError> {
    const record = this.utils.isRealMobileDevice()
      ? (error as { code?: unknown } | null)?.code
      : error;
    if (typeof record === 'object' && record !== null) {
      return record;
    }
    try {
      const parsed: unknown = JSON.parse(String(record));
      return typeof parsed === 'object' && parsed !== null ? parsed : {};
    } catch {
      this.errorTracking.debugError('Error occurred while closing Razorpay checkout', {
        errorObj: error,
        order_id: payment.orderId,
      });
      return {};
    }
  }
}
