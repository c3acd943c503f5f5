import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { EMPTY, NEVER, of, Subject, throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GlobalService } from '../../core/common/global.service';
import { StorageKeys } from '../../core/constants/storage-keys';
import { StorageService } from '../../core/device/storage.service';
import type { User } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
import type { GenericStatusModalConfig } from '../../ui/status-modal/generic-status-modal.model';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { REFUND_NOTE } from '../booking-failure-modals';
import { PaymentErrorMessages } from '../payment-error-messages';
import { type Cart, CartEntityType, type CartItem } from '../payment.model';
import { PaymentService } from '../payment.service';
import { LOAD_PURCHASES, type PurchaseOutcome } from '../purchase';
import { CartPaymentService } from './cart-payment.service';
import { PaymentCheckService } from './payment-check.service';
import { PaymentGatewayService } from './payment-gateway.service';
import { PaymentRetryService } from './payment-retry.service';

const cartWith = (_id: string, totalAmount = 590, item?: CartItem): Cart => ({
  _id,
  cartConfig: {
    items: [item ?? { _id: `${_id}'s desk`, entityType: CartEntityType.DESK_PREBOOKING }],
    summary: { grossAmount: 500, totalAmount, tax: { total: { percentage: 18, value: 90 } } },
  },
});
const CART = cartWith('cart');
const cartForCredits = (_id: string, credits: number): Cart =>
  cartWith(_id, 590, {
    _id: 'plans',
    entityType: CartEntityType.TAVLO_RECHARGE_PRICEPLAN,
    credits,
  });
const ORDER = { transactionId: 'tx', providerId: 'RAZORPAY', razorpayOrderId: 'order' };
const PAID = { response: { razorpay_payment_id: 'pay', razorpay_signature: 'sign' } };
const OFFLINE = throwError(() => new Error('offline'));
const BOOKED: PurchaseOutcome = { type: 'SHOWN', page: '/booked' };
const SILENCE =
  'There is a technical issue on our end. Please come back and check after 5 minutes.';
const WEEK = 7 * 24 * 60 * 60 * 1000;

const SOLD_OUT = {
  type: 'REFUSED' as const,
  reason: 'INVENTORY',
  message: { heading: 'Sold Out!', buttonConfigs: [] },
};

/** What the order summary shows about the desk. */
const PANEL = {
  heading: 'Cedar (Tower)',
  lines: ['Koramangala', '25 Dec (Today)'],
  goods: ['cedar today'],
};

/** The outcome of the booking. Null while the server does not know it. */
const status = vi.fn<(isAccepted: boolean) => PurchaseOutcome | null>();
const obstacle = vi.fn<() => PurchaseOutcome | null>();
/** What the order summary shows about an item. Undefined when the server does not answer. */
const panel = vi.fn<(item: CartItem) => typeof PANEL | null | undefined>();

@Injectable({ providedIn: 'root' })
class DeskForTests {
  readonly entityType = CartEntityType.DESK_PREBOOKING;
  getOutcome = (_: unknown, isAccepted: boolean) => Promise.resolve(status(isAccepted));
  getObstacle = () => Promise.resolve(obstacle());
  getPanel = (item: CartItem) => {
    const answer = panel(item);
    return answer === undefined ? OFFLINE : of(answer);
  };
}

@Injectable({ providedIn: 'root' })
class CreditsForTests {
  readonly entityType = CartEntityType.TAVLO_RECHARGE_PRICEPLAN;
  getOutcome = (_: unknown, isAccepted: boolean) => Promise.resolve(status(isAccepted));
  getPanel = ({ credits }: CartItem) =>
    of({ heading: 'Credits Purchase', goods: [`${credits} credits`] });
}

describe('paying for a cart', () => {
  const payments = {
    getCart: vi.fn(),
    initiateCartCheckout: vi.fn(),
    completeCartCheckout: vi.fn(),
  };
  const gateway = { paymentGatewayCheckout: vi.fn(), onLatePayment: vi.fn() };
  const toast = vi.fn();
  const phone = new Map<string, unknown>();
  /** Messages that opened over what the member was doing. */
  let news: GenericStatusModalConfig[];
  let events: string[];
  let isLocked: boolean;
  let service: CartPaymentService;

  /** Starts the app, or starts it again. Only `phone`, the storage, keeps its content. */
  function startApp(memberId = 'asha'): void {
    TestBed.resetTestingModule();
    const analytics = { track: (event: string) => events.push(event) };
    TestBed.configureTestingModule({
      providers: [
        { provide: PaymentService, useValue: payments },
        { provide: PaymentGatewayService, useValue: gateway },
        { provide: NavController, useValue: {} },
        { provide: AnalyticsService, useValue: analytics },
        {
          provide: LOAD_PURCHASES,
          useValue: () => Promise.resolve([DeskForTests, CreditsForTests]),
        },
        {
          provide: StorageService,
          useValue: {
            init: () => (isLocked ? Promise.reject(new Error('locked')) : Promise.resolve()),
            getItemAsPromise: (key: string) => Promise.resolve(phone.get(key) ?? null),
            setItem: (key: string, value: unknown) =>
              Promise.resolve(phone.set(key, structuredClone(value))),
          },
        },
        {
          provide: GenericStatusModalService,
          useValue: {
            genericStatusModalConfig: null,
            setAndOpen: ({ config }: { config: GenericStatusModalConfig }) => news.push(config),
          },
        },
        {
          provide: GlobalService,
          useValue: {
            presentToast: toast,
            showWhile: (_: string, work: unknown) => work,
            getCurrency: (amount: number) => `₹${amount}`,
          },
        },
      ],
    });
    signIn(memberId);
    service = TestBed.inject(CartPaymentService);
  }

  function signIn(memberId: string): void {
    TestBed.inject(UserService).setUser({ _id: memberId } as User);
  }

  function watch(): void {
    TestBed.inject(PaymentRetryService).start();
  }

  const sheets = () => gateway.paymentGatewayCheckout.mock.calls.length;
  const kept = () => [...phone.values()].flat();
  const heard = (...texts: string[]) =>
    vi.waitFor(() => {
      expect(news.map((message) => JSON.stringify(message))).toEqual(
        texts.map((text) => expect.stringContaining(text) as unknown),
      );
    }, 20_000);

  beforeEach(() => {
    vi.resetAllMocks();
    vi.useRealTimers();
    phone.clear();
    events = [];
    news = [];
    isLocked = false;
    startApp();
    payments.getCart.mockReturnValue(of({ success: true, data: CART }));
    payments.initiateCartCheckout.mockReturnValue(of({ success: true, data: ORDER }));
    payments.completeCartCheckout.mockReturnValue(of({ success: true }));
    gateway.paymentGatewayCheckout.mockReturnValue(of(PAID));
    status.mockImplementation((isAccepted) => (isAccepted ? BOOKED : null));
    obstacle.mockReturnValue(null);
    panel.mockImplementation(({ _id }) =>
      _id.includes('other') ? { ...PANEL, goods: ['cedar tomorrow'] } : PANEL,
    );
  });

  it('sends the price to the payment gateway, and then the proof of payment to the server', async () => {
    expect(await service.pay(CART, PANEL)).toEqual(BOOKED);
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
    expect(kept()).toEqual([]);
  });

  it.each([
    [
      'the price has changed',
      () => payments.getCart.mockReturnValue(of({ success: true, data: cartWith('cart', 650) })),
      'The price has changed',
    ],
    [
      'the app cannot load the current price',
      () => payments.getCart.mockReturnValue(OFFLINE),
      'Payment initiation failed',
    ],
    [
      'the contents of the cart do not load',
      () => panel.mockReturnValue(undefined),
      'Payment initiation failed',
    ],
    [
      'the order has no id for the payment gateway',
      () =>
        payments.initiateCartCheckout.mockReturnValue(
          of({ success: true, data: { ...ORDER, razorpayOrderId: undefined } }),
        ),
      'Could not create payment checkout',
    ],
  ])('shows a message and no payment sheet if %s', async (_, prepare, text) => {
    prepare();
    expect(await service.pay(CART)).toBeNull();
    expect(sheets()).toBe(0);
    expect(toast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(text));
  });

  it('opens no payment sheet for a free order', async () => {
    payments.initiateCartCheckout.mockReturnValue(
      of({ success: true, data: { transactionId: 'tx', providerId: 'ZERO_AMT_TX' } }),
    );
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(sheets()).toBe(0);
  });

  it('returns the existing booking, without a payment sheet, if the member has already booked the desk', async () => {
    obstacle.mockReturnValue(BOOKED);
    payments.initiateCartCheckout.mockReturnValue(of({ success: false, reason: 'Paid' }));
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(sheets()).toBe(0);
    expect(toast).not.toHaveBeenCalled();
  });

  it('is possible again, without an error message, after the member has closed the payment sheet', async () => {
    gateway.paymentGatewayCheckout.mockReturnValueOnce(EMPTY);
    expect(await service.pay(CART)).toBeNull();
    expect(toast).not.toHaveBeenCalled();
    expect(events).toEqual(['OVRA_PAYMENT_INITIATED']);
    expect(kept()).toEqual([]);
    expect(await service.pay(CART)).toEqual(BOOKED);
  });

  it('is possible again after an error message such as "Card declined"', async () => {
    gateway.paymentGatewayCheckout.mockReturnValueOnce(
      throwError(() => ({ displayErrorMessage: 'Card declined', eventErrorMessage: 'declined' })),
    );
    expect(await service.pay(CART)).toBeNull();
    expect(toast).toHaveBeenCalledWith('Card declined');
    expect(payments.completeCartCheckout).not.toHaveBeenCalled();
    expect(await service.pay(CART)).toEqual(BOOKED);
  });

  it.each([
    ['ends while the app creates the order', false],
    ['has already ended', true],
  ])('stops with the message "Nothing was paid" if the session %s', async (_, isOver) => {
    const end = () => {
      TestBed.inject(UserService).setUser(null);
      return null;
    };
    obstacle.mockImplementation(end);
    if (isOver) end();
    expect(await service.pay(CART)).toBeNull();
    expect(sheets()).toBe(0);
    expect(toast).toHaveBeenCalledExactlyOnceWith(
      expect.stringContaining('Nothing was paid'),
      true,
    );
    expect(kept()).toEqual([]);
  });

  it('starts no second payment while the first one is running', async () => {
    gateway.paymentGatewayCheckout.mockReturnValue(NEVER);
    void service.pay(CART);
    expect(await service.pay(CART)).toBeNull();
    await vi.waitFor(() => {
      expect(payments.initiateCartCheckout).toHaveBeenCalledTimes(1);
    }, 10_000);
  });

  it.each([
    ['does not answer', OFFLINE],
    [
      'answers 429 (too many requests)',
      throwError(() => ({ status: 429, error: { message: 'Too Many Requests' } })),
    ],
    [
      'answers 403 (sign-in needed)',
      throwError(() => ({ status: 403, error: { success: false, reason: 'Please sign in' } })),
    ],
  ])(
    'announces no refund, but saves the payment for a later try, if the server %s',
    async (_, answer) => {
      payments.completeCartCheckout.mockReturnValue(answer);
      const outcome = await service.pay(CART);
      expect(outcome).toMatchObject({ type: 'REFUSED', message: { description: SILENCE } });
      expect(outcome).not.toHaveProperty('message.instruction');
      expect(kept()).toHaveLength(1);
    },
  );

  it.each([
    ['a desk', CART, cartWith('next'), of({ success: false, reason: 'Too late' })],
    [
      'credits',
      cartForCredits('cart', 500),
      cartForCredits('next', 500),
      throwError(() => ({ status: 409, error: { success: false, reason: 'Too late' } })),
    ],
  ])(
    'does not send a refused payment for %s again, even after a restart',
    async (_, cart, next, no) => {
      payments.completeCartCheckout.mockReturnValueOnce(no);
      expect(await service.pay(cart, PANEL)).toMatchObject({
        type: 'REFUSED',
        message: { description: 'Too late', instruction: REFUND_NOTE },
      });
      startApp();
      watch();
      expect(await service.pay(next, PANEL)).toEqual(BOOKED);
      expect(payments.completeCartCheckout).toHaveBeenCalledTimes(2);
      expect(news).toEqual([]);
    },
  );

  it.each([
    ['the order', false],
    ['the booking', true],
  ])('announces no refund for a free order if the server refuses %s', async (_, success) => {
    const data = { transactionId: 'tx', providerId: 'ZERO_AMT_TX' };
    payments.initiateCartCheckout.mockReturnValue(of({ success: true, data }));
    payments.getCart.mockReturnValue(of({ success: true, data: cartWith('cart', 0) }));
    payments.completeCartCheckout.mockReturnValue(of({ success }));
    const message = { ...SOLD_OUT.message, instruction: REFUND_NOTE };
    status.mockImplementation((isAccepted) => (isAccepted ? { ...SOLD_OUT, message } : null));
    const outcome = await service.pay(cartWith('cart', 0));
    expect(outcome).toMatchObject({ type: 'REFUSED' });
    expect(outcome).not.toHaveProperty('message.instruction', REFUND_NOTE);
  });

  it.each([
    ['the answer to the payment gets lost', OFFLINE],
    ['then answers that it refuses the payment', of({ success: false })],
  ])('returns the booking if the server has made it, but %s', async (_, answer) => {
    payments.completeCartCheckout.mockImplementation(() => {
      status.mockReturnValue(BOOKED);
      return answer;
    });
    expect(await service.pay(CART)).toEqual(BOOKED);
  });

  it('sends the payment again, without a second payment sheet, if the answer got lost', async () => {
    payments.completeCartCheckout.mockReturnValueOnce(OFFLINE);
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(sheets()).toBe(1);
  });

  it('does not send the payment again after a restart if the server has already accepted the payment', async () => {
    status.mockReturnValue(null);
    expect(await service.pay(CART, PANEL)).toMatchObject({
      message: { heading: 'Booking status in progress' },
    });
    payments.completeCartCheckout.mockReturnValue(of({ success: false, reason: 'Paid already' }));
    startApp();
    expect(await service.pay(cartWith('next'))).toBeNull();
    status.mockImplementation((isAccepted) => (isAccepted ? SOLD_OUT : null));
    watch();
    await heard('on its way', 'Sold Out!');
    expect(payments.completeCartCheckout).toHaveBeenCalledTimes(1);
    expect(events.filter((event) => event === 'OVRA_PAYMENT_SUCCESS')).toHaveLength(1);
    expect(kept()).toEqual([]);
  });

  it('announces a refund if there is still no booking a week after the payment', async () => {
    status.mockReturnValue(null);
    await service.pay(CART, PANEL);
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + WEEK + 60_000);
    watch();
    await heard(REFUND_NOTE);
    expect(kept()).toEqual([]);
  });

  it.each<[string, () => unknown]>([
    ['when the app starts again', watch],
    ['when the member wants to pay for the same desk again', () => service.pay(cartWith('next'))],
  ])('after the phone has ended the app in the background, shows the result %s', async (_, act) => {
    const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    payments.completeCartCheckout.mockReturnValue(of({ success: false, reason: 'Too late' }));
    void service.pay(CART, PANEL);
    await vi.waitFor(() => {
      expect(kept()).toEqual([expect.objectContaining({ outcome: expect.anything() as unknown })]);
    }, 10_000);
    // The phone ends the app, and the member opens it again.
    startApp();
    hidden.mockReturnValue(false);
    void act();
    await heard('Too late');
    expect(kept()).toEqual([]);
    expect(payments.completeCartCheckout).toHaveBeenCalledTimes(1);
  });

  describe('after a payment that got no answer from the server', () => {
    beforeEach(async () => {
      payments.completeCartCheckout.mockReturnValueOnce(OFFLINE).mockReturnValueOnce(OFFLINE);
      await service.pay(CART, PANEL);
      payments.completeCartCheckout.mockClear();
    });

    it('opens no second payment sheet for the same cart, even after a restart', async () => {
      startApp();
      expect(await service.pay(CART)).toBeNull();
      watch();
      await heard('on its way', 'Your payment of ₹590 has gone through.');
      expect(sheets()).toBe(1);
      expect(payments.completeCartCheckout).toHaveBeenLastCalledWith(
        expect.objectContaining({ pgPaymentId: 'pay' }),
      );
    });

    it('shows one message with the result after a restart of the app', async () => {
      startApp();
      watch();
      await heard('Cedar (Tower), Koramangala, 25 Dec');
      expect(JSON.stringify(news)).not.toContain('Today');
      window.dispatchEvent(new Event('online'));
      expect(await service.pay(cartWith('next'))).toEqual(BOOKED);
      expect(news).toHaveLength(1);
    });

    it('sends the payment again after a few seconds', async () => {
      vi.useFakeTimers();
      watch();
      payments.completeCartCheckout.mockReturnValue(OFFLINE);
      await vi.advanceTimersByTimeAsync(4000);
      payments.completeCartCheckout.mockReturnValue(of({ success: true }));
      await vi.advanceTimersByTimeAsync(5000);
      vi.useRealTimers();
      await heard('has gone through');
    });

    it('opens no second payment sheet for the same desk in another cart', async () => {
      watch();
      payments.completeCartCheckout.mockReturnValue(OFFLINE);
      expect(await service.pay(cartWith('same desk again'))).toBeNull();
      payments.completeCartCheckout.mockReturnValue(of({ success: true }));
      await heard('on its way', 'has gone through');
      expect(sheets()).toBe(1);
    });

    it('the member can pay for other desks and for credits', async () => {
      payments.completeCartCheckout.mockReturnValueOnce(NEVER);
      payments.initiateCartCheckout.mockReturnValue(
        of({ success: true, data: { ...ORDER, transactionId: 'next', razorpayOrderId: 'next' } }),
      );
      watch();
      await vi.waitFor(() => {
        expect(payments.completeCartCheckout).toHaveBeenCalled();
      }, 10_000);
      expect(await service.pay(cartWith('other'))).toEqual(BOOKED);
      expect(await service.pay(cartForCredits('more', 500))).toEqual(BOOKED);
      expect(news).toEqual([]);
      expect(sheets()).toBe(3);
    });

    it('prevents a new payment for the same desk until the app announces a refund after a week', async () => {
      payments.completeCartCheckout.mockReturnValue(OFFLINE);
      const now = Date.now();
      const clock = vi.spyOn(Date, 'now').mockReturnValue(now + WEEK - 60_000);
      watch();
      expect(await service.pay(cartWith('next'))).toBeNull();
      await heard('This is about your earlier payment of ₹590.');
      clock.mockReturnValue(now + WEEK + 60_000);
      window.dispatchEvent(new Event('online'));
      await heard('on its way', REFUND_NOTE);
      expect(sheets()).toBe(1);
      payments.completeCartCheckout.mockReturnValue(of({ success: true }));
      expect(await service.pay(cartWith('next'))).toEqual(BOOKED);
    });

    it('completes a second payment even if the first payment causes an unexpected error', async () => {
      const cart = cartWith('other', 650);
      const data = { ...ORDER, transactionId: 'next', razorpayOrderId: 'next' };
      payments.getCart.mockReturnValue(of({ success: true, data: cart }));
      payments.initiateCartCheckout.mockReturnValue(of({ success: true, data }));
      payments.completeCartCheckout.mockReturnValueOnce(OFFLINE).mockReturnValueOnce(OFFLINE);
      await service.pay(cart);
      status.mockImplementationOnce(() => {
        throw new Error('an answer that nobody expects');
      });
      watch();
      await heard('Your payment of ₹650 has gone through.');
    });

    it('opens no payment sheet for another cart if its contents do not load or are sold out', async () => {
      panel.mockReturnValue(undefined);
      expect(await service.pay(cartWith('next'))).toBeNull();
      panel.mockReturnValue(null);
      obstacle.mockReturnValue(SOLD_OUT);
      expect(await service.pay(cartWith('gone'))).toEqual(SOLD_OUT);
      expect(sheets()).toBe(1);
    });

    it('the member cannot pay for a desk with credits if the app cannot find out whether it is the same desk', async () => {
      panel.mockReturnValue(undefined);
      const desk = { _id: 'next desk', entityType: CartEntityType.DESK_PREBOOKING };
      expect(await TestBed.inject(PaymentCheckService).canPayFor(desk)).toBe(false);
      expect(toast).toHaveBeenCalledWith(PaymentErrorMessages.initiate);
    });

    it("completes the payment later if the phone's storage is locked at first", async () => {
      startApp();
      isLocked = true;
      watch();
      await expect(service.pay(cartWith('next'))).rejects.toThrow('locked');
      isLocked = false;
      window.dispatchEvent(new Event('online'));
      await heard('has gone through');
    });

    it('shows the result only to the member who paid, even if another member signs in first', async () => {
      const completion = new Subject();
      payments.completeCartCheckout.mockReturnValueOnce(completion);
      watch();
      await vi.waitFor(() => {
        expect(payments.completeCartCheckout).toHaveBeenCalled();
      }, 10_000);
      signIn('ravi');
      completion.next({ success: true });
      await new Promise((resolve) => setTimeout(resolve));
      expect(news).toEqual([]);
      signIn('asha');
      await heard('has gone through');
    });

    it('another member on the same phone can pay for the same desk', async () => {
      startApp('ravi');
      expect(await service.pay(cartWith('next'))).toEqual(BOOKED);
      expect(news).toEqual([]);
      expect(sheets()).toBe(2);
    });
  });

  it.each([
    ['no list', { version: 2 }],
    ['a list with unknown entries', [null, { version: 2 }]],
  ])('the member can pay if another version of the app has stored %s', async (_, stored) => {
    phone.set(StorageKeys.pendingPayments, stored);
    startApp();
    expect(await service.pay(CART, PANEL)).toEqual(BOOKED);
  });

  it('completes the paid order, not a newer order, if the proof of payment arrives only after a restart', async () => {
    gateway.paymentGatewayCheckout.mockReturnValueOnce(NEVER);
    void service.pay(CART, PANEL);
    await vi.waitFor(() => {
      expect(gateway.paymentGatewayCheckout).toHaveBeenCalled();
    }, 10_000);
    const tell: ((result: object) => void)[] = [];
    gateway.onLatePayment.mockImplementation((callback: (result: object) => void) => {
      tell.push(callback);
    });
    isLocked = true;
    startApp();
    tell[0]?.({ response: { ...PAID.response, razorpay_order_id: 'order' } });
    await new Promise((resolve) => setTimeout(resolve));
    isLocked = false;
    // The proof is not stored yet, so the first order does not prevent the member from paying again.
    const data = { ...ORDER, transactionId: 'next', razorpayOrderId: 'next' };
    payments.initiateCartCheckout.mockReturnValue(of({ success: true, data }));
    gateway.paymentGatewayCheckout.mockReturnValueOnce(EMPTY);
    await service.pay(CART, PANEL);
    expect(sheets()).toBe(2);
    tell[0]?.({ response: { ...PAID.response, razorpay_order_id: 'an older one' } });
    watch();
    await heard('has gone through');
    expect(payments.completeCartCheckout).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ pgPaymentId: 'pay', pgOrderId: 'order' }),
    );
  });

  it.each([
    [
      'while the app sends the payment',
      () => {
        payments.completeCartCheckout.mockImplementationOnce(() => {
          TestBed.inject(UserService).setUser(null);
          return of({ status: 401 });
        });
      },
    ],
    [
      'while the app asks the server for the booking',
      () =>
        status.mockImplementationOnce(() => {
          TestBed.inject(UserService).setUser(null);
          return null;
        }),
    ],
  ])('continues at the next sign-in if the session ends %s', async (_, endSession) => {
    endSession();
    expect(await service.pay(CART, PANEL)).toBeNull();
    expect(toast).toHaveBeenCalledWith(expect.stringContaining('Sign in again'), true);
    startApp();
    watch();
    await heard('has gone through');
    expect(sheets()).toBe(1);
  });
});
