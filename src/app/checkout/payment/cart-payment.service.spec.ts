import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { EMPTY, NEVER, of, Subject, throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GlobalService } from '../../core/common/global.service';
import { StorageService } from '../../core/device/storage.service';
import type { User } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
import type { GenericStatusModalConfig } from '../../ui/status-modal/generic-status-modal.model';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { REFUND_NOTE } from '../booking-failure-modals';
import { type Cart, CartEntityType, type CartItem } from '../payment.model';
import { PaymentService } from '../payment.service';
import { LOAD_PURCHASES, type PurchaseOutcome } from '../purchase';
import { CartPaymentService } from './cart-payment.service';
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

describe('paying a cart', () => {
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

  it('hands the gateway the total and the server what the gateway answered', async () => {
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
      'costs more by now',
      () => payments.getCart.mockReturnValue(of({ success: true, data: cartWith('cart', 650) })),
      'The price has changed',
    ],
    [
      'cannot be read again',
      () => payments.getCart.mockReturnValue(OFFLINE),
      'Payment initiation failed',
    ],
    [
      'does not say what it is for',
      () => panel.mockReturnValue(undefined),
      'Payment initiation failed',
    ],
    [
      'the gateway does not know',
      () =>
        payments.initiateCartCheckout.mockReturnValue(
          of({ success: true, data: { ...ORDER, razorpayOrderId: undefined } }),
        ),
      'Could not create payment checkout',
    ],
  ])('opens no sheet for an order that %s', async (_, prepare, text) => {
    prepare();
    expect(await service.pay(CART)).toBeNull();
    expect(sheets()).toBe(0);
    expect(toast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(text));
  });

  it('asks no gateway when nothing is to be paid', async () => {
    payments.initiateCartCheckout.mockReturnValue(
      of({ success: true, data: { transactionId: 'tx', providerId: 'ZERO_AMT_TX' } }),
    );
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(sheets()).toBe(0);
  });

  it('takes nothing for what was bought meanwhile, with credits or on another phone', async () => {
    obstacle.mockReturnValue(BOOKED);
    payments.initiateCartCheckout.mockReturnValue(of({ success: false, reason: 'Paid' }));
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(sheets()).toBe(0);
    expect(toast).not.toHaveBeenCalled();
  });

  it('stays silent when the member closes the sheet, and can be asked again', async () => {
    gateway.paymentGatewayCheckout.mockReturnValueOnce(EMPTY);
    expect(await service.pay(CART)).toBeNull();
    expect(toast).not.toHaveBeenCalled();
    expect(events).toEqual(['OVRA_PAYMENT_INITIATED']);
    expect(kept()).toEqual([]);
    expect(await service.pay(CART)).toEqual(BOOKED);
  });

  it('tells why a sheet has failed, and can be asked again', async () => {
    gateway.paymentGatewayCheckout.mockReturnValueOnce(
      throwError(() => ({ displayErrorMessage: 'Card declined', eventErrorMessage: 'declined' })),
    );
    expect(await service.pay(CART)).toBeNull();
    expect(toast).toHaveBeenCalledWith('Card declined');
    expect(payments.completeCartCheckout).not.toHaveBeenCalled();
    expect(await service.pay(CART)).toEqual(BOOKED);
  });

  it.each([
    ['ends on the way to the sheet', false],
    ['had ended before', true],
  ])('takes nothing when the session %s', async (_, isOver) => {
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

  it('takes one payment at a time', async () => {
    gateway.paymentGatewayCheckout.mockReturnValue(NEVER);
    void service.pay(CART);
    expect(await service.pay(CART)).toBeNull();
    await vi.waitFor(() => {
      expect(payments.initiateCartCheckout).toHaveBeenCalledTimes(1);
    }, 10_000);
  });

  it.each([
    ['may have missed', OFFLINE],
    [
      'hears too early',
      throwError(() => ({ status: 429, error: { message: 'Too Many Requests' } })),
    ],
    [
      'takes from members only',
      throwError(() => ({ status: 403, error: { success: false, reason: 'Please sign in' } })),
    ],
  ])('does not call a payment failed that the server %s', async (_, answer) => {
    payments.completeCartCheckout.mockReturnValue(answer);
    const outcome = await service.pay(CART);
    expect(outcome).toMatchObject({ type: 'REFUSED', message: { description: SILENCE } });
    expect(outcome).not.toHaveProperty('message.instruction');
    expect(kept()).toHaveLength(1);
  });

  it.each([
    ['a desk', CART, cartWith('next'), of({ success: false, reason: 'Too late' })],
    [
      'credits',
      cartForCredits('cart', 500),
      cartForCredits('next', 500),
      throwError(() => ({ status: 409, error: { success: false, reason: 'Too late' } })),
    ],
  ])(
    'never sends a payment for %s again that the server has refused',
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
  ])('promises no refund of nothing when the server refuses %s', async (_, success) => {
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
    ['only the answer to the completion got lost', OFFLINE],
    ['the server says no to a payment that it had accepted before', of({ success: false })],
  ])('finds the booking when %s', async (_, answer) => {
    payments.completeCartCheckout.mockImplementation(() => {
      status.mockReturnValue(BOOKED);
      return answer;
    });
    expect(await service.pay(CART)).toEqual(BOOKED);
  });

  it('sends the payment once more when its answer got lost and no booking tells of it', async () => {
    payments.completeCartCheckout.mockReturnValueOnce(OFFLINE);
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(sheets()).toBe(1);
  });

  it('asks only for the booking once the server has accepted the payment, also after a restart', async () => {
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

  it('gives up after a week without a word of an accepted booking', async () => {
    status.mockReturnValue(null);
    await service.pay(CART, PANEL);
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + WEEK + 60_000);
    watch();
    await heard(REFUND_NOTE);
    expect(kept()).toEqual([]);
  });

  it('waits for the member to come back before it counts as told', async () => {
    const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    payments.completeCartCheckout.mockReturnValue(of({ success: false, reason: 'Too late' }));
    void service.pay(CART, PANEL);
    await vi.waitFor(() => {
      expect(kept()).toEqual([expect.objectContaining({ outcome: expect.anything() as unknown })]);
    }, 10_000);
    // The phone ends the app, and the member opens it again.
    startApp();
    hidden.mockReturnValue(false);
    watch();
    await heard('Too late');
    expect(kept()).toEqual([]);
    expect(payments.completeCartCheckout).toHaveBeenCalledTimes(1);
  });

  describe('that the server has missed', () => {
    beforeEach(async () => {
      payments.completeCartCheckout.mockReturnValueOnce(OFFLINE).mockReturnValueOnce(OFFLINE);
      await service.pay(CART, PANEL);
      payments.completeCartCheckout.mockClear();
    });

    it('never takes the money again for the same cart, also after a restart', async () => {
      startApp();
      expect(await service.pay(CART)).toBeNull();
      watch();
      await heard('on its way', 'Your payment of ₹590 has gone through.');
      expect(sheets()).toBe(1);
      expect(payments.completeCartCheckout).toHaveBeenLastCalledWith(
        expect.objectContaining({ pgPaymentId: 'pay' }),
      );
    });

    it('is completed at the next start, and the member told once', async () => {
      startApp();
      watch();
      await heard('Cedar (Tower), Koramangala, 25 Dec');
      expect(JSON.stringify(news)).not.toContain('Today');
      window.dispatchEvent(new Event('online'));
      expect(await service.pay(cartWith('next'))).toEqual(BOOKED);
      expect(news).toHaveLength(1);
    });

    it('is sent again after some seconds', async () => {
      vi.useFakeTimers();
      watch();
      payments.completeCartCheckout.mockReturnValue(OFFLINE);
      await vi.advanceTimersByTimeAsync(4000);
      payments.completeCartCheckout.mockReturnValue(of({ success: true }));
      await vi.advanceTimersByTimeAsync(5000);
      vi.useRealTimers();
      await heard('has gone through');
    });

    it('comes before a new payment, which may be for the same desk', async () => {
      watch();
      payments.completeCartCheckout.mockReturnValue(OFFLINE);
      expect(await service.pay(cartWith('same desk again'))).toBeNull();
      payments.completeCartCheckout.mockReturnValue(of({ success: true }));
      await heard('on its way', 'has gone through');
      expect(sheets()).toBe(1);
    });

    it('stands in the way of nothing else, also while the server hesitates to take it', async () => {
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

    it('holds back a new payment while the server stays silent, until the gateway has given it back', async () => {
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

    it('holds up no other payment when something goes wrong with it', async () => {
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

    it('holds back what cannot be told apart from it, and hides from nobody why another desk is gone', async () => {
      panel.mockReturnValue(undefined);
      expect(await service.pay(cartWith('next'))).toBeNull();
      panel.mockReturnValue(null);
      obstacle.mockReturnValue(SOLD_OUT);
      expect(await service.pay(cartWith('gone'))).toEqual(SOLD_OUT);
      expect(sheets()).toBe(1);
    });

    it('is found again once a locked phone can be read', async () => {
      startApp();
      isLocked = true;
      watch();
      await expect(service.pay(cartWith('next'))).rejects.toThrow('locked');
      isLocked = false;
      window.dispatchEvent(new Event('online'));
      await heard('has gone through');
    });

    it("is kept when the phone's next member signs in during its completion", async () => {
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

    it("is no business of the phone's next member", async () => {
      startApp('ravi');
      expect(await service.pay(cartWith('next'))).toEqual(BOOKED);
      expect(news).toEqual([]);
      expect(sheets()).toBe(2);
    });
  });

  it('gives a proof that comes after a restart to the order that it names', async () => {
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
      'the completion',
      () => {
        payments.completeCartCheckout.mockImplementationOnce(() => {
          TestBed.inject(UserService).setUser(null);
          return of({ status: 401 });
        });
      },
    ],
    [
      'the question for the booking',
      () =>
        status.mockImplementationOnce(() => {
          TestBed.inject(UserService).setUser(null);
          return null;
        }),
    ],
  ])('goes on in the next session when this one ends at %s', async (_, endSession) => {
    endSession();
    expect(await service.pay(CART, PANEL)).toBeNull();
    expect(toast).toHaveBeenCalledWith(expect.stringContaining('Sign in again'), true);
    startApp();
    watch();
    await heard('has gone through');
    expect(sheets()).toBe(1);
  });
});
