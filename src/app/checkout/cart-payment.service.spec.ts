import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { EMPTY, NEVER, of, throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import { CartPaymentService } from './cart-payment.service';
import { PaymentGatewayService } from './payment-gateway.service';
import { type Cart, CartEntityType } from './payment.model';
import { PaymentService } from './payment.service';

const CART: Cart = {
  _id: 'cart',
  cartConfig: {
    items: [{ _id: 'prebooking', entityType: CartEntityType.DESK_PREBOOKING }],
    summary: { grossAmount: 500, totalAmount: 590, tax: { total: { percentage: 18, value: 90 } } },
  },
};
const ORDER = { transactionId: 'tx', providerId: 'RAZORPAY', razorpayOrderId: 'order' };
const PAID = { response: { razorpay_payment_id: 'pay', razorpay_signature: 'sign' } };

describe('paying a cart', () => {
  const payments = { initiateCartCheckout: vi.fn(), completeCartCheckout: vi.fn() };
  const gateway = { paymentGatewayCheckout: vi.fn() };
  const toast = vi.fn();
  let events: string[];
  let service: CartPaymentService;

  beforeEach(() => {
    vi.resetAllMocks();
    events = [];
    const analytics = { track: (event: string) => events.push(event) };
    TestBed.configureTestingModule({
      providers: [
        { provide: PaymentService, useValue: payments },
        { provide: PaymentGatewayService, useValue: gateway },
        { provide: AnalyticsService, useValue: analytics },
        {
          provide: GlobalService,
          useValue: { presentToast: toast, showWhile: (_: string, work: unknown) => work },
        },
      ],
    });
    service = TestBed.inject(CartPaymentService);
    payments.initiateCartCheckout.mockReturnValue(of({ success: true, data: ORDER }));
    payments.completeCartCheckout.mockReturnValue(of({ success: true }));
    gateway.paymentGatewayCheckout.mockReturnValue(of(PAID));
  });

  it('hands the gateway the total and the server what the gateway answered', async () => {
    expect(await service.pay(CART, 500)).toEqual({ type: 'PAID' });
    expect(gateway.paymentGatewayCheckout).toHaveBeenCalledWith({
      recharge: { amount: 590 },
      payment: { _id: 'tx', orderId: 'order' },
      additionalInfo: { amount: 590 },
    });
    expect(payments.completeCartCheckout).toHaveBeenCalledWith({
      pgPaymentId: 'pay',
      pgSignature: 'sign',
      transactionId: 'tx',
      pgOrderId: 'order',
    });
  });

  it('asks no gateway when nothing is to be paid', async () => {
    payments.initiateCartCheckout.mockReturnValue(
      of({ success: true, data: { transactionId: 'tx', providerId: 'ZERO_AMT_TX' } }),
    );
    expect(await service.pay(CART)).toEqual({ type: 'PAID' });
    expect(gateway.paymentGatewayCheckout).not.toHaveBeenCalled();
  });

  it('stays silent when the member closes the sheet, and can be asked again', async () => {
    gateway.paymentGatewayCheckout.mockReturnValueOnce(EMPTY);
    expect(await service.pay(CART)).toEqual({ type: 'STOPPED' });
    expect(toast).not.toHaveBeenCalled();
    expect(events).toEqual(['OVRA_PAYMENT_INITIATED']);
    expect(await service.pay(CART)).toEqual({ type: 'PAID' });
  });

  it('takes one payment at a time', async () => {
    gateway.paymentGatewayCheckout.mockReturnValue(NEVER);
    void service.pay(CART);
    expect(await service.pay(CART)).toEqual({ type: 'STOPPED' });
    expect(payments.initiateCartCheckout).toHaveBeenCalledTimes(1);
  });

  it.each([
    [of({ success: false, reason: 'Too late' }), 'Too late'],
    [
      throwError(() => new Error()),
      'There is a technical issue on our end. Please come back and check after 5 minutes.',
    ],
  ])('does not call a payment failed that the server may have missed', async (reply, message) => {
    payments.completeCartCheckout.mockReturnValue(reply);
    expect(await service.pay(CART)).toEqual({ type: 'UNCONFIRMED', message });
  });

  it('completes a payment that the server has missed instead of taking the money again', async () => {
    payments.completeCartCheckout.mockReturnValueOnce(throwError(() => new Error()));
    await service.pay(CART);
    expect(await service.pay(CART)).toEqual({ type: 'PAID' });
    expect(gateway.paymentGatewayCheckout).toHaveBeenCalledTimes(1);
    expect(payments.completeCartCheckout).toHaveBeenLastCalledWith(
      expect.objectContaining({ pgPaymentId: 'pay' }),
    );
  });

  it('does not leave a paying member without a word when the session ends', async () => {
    payments.completeCartCheckout.mockReturnValue(of(new HttpErrorResponse({ status: 401 })));
    expect(await service.pay(CART)).toEqual({ type: 'STOPPED' });
    expect(toast).toHaveBeenCalledWith(
      'There is a technical issue on our end. Please come back and check after 5 minutes.',
      true,
    );
  });

  it('tells why the gateway refused', async () => {
    gateway.paymentGatewayCheckout.mockReturnValue(
      throwError(() => ({ displayErrorMessage: 'Card declined', eventErrorMessage: 'declined' })),
    );
    expect(await service.pay(CART)).toEqual({ type: 'STOPPED' });
    expect(toast).toHaveBeenCalledWith('Card declined');
    expect(payments.completeCartCheckout).not.toHaveBeenCalled();
  });
});
