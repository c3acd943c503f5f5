import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EMPTY, NEVER, of, Subject, throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import { StorageService } from '../core/device/storage.service';
import type { User } from '../core/session/session.model';
import { UserService } from '../core/session/user.service';
import { REFUND_NOTE } from './booking-failure-modals';
import { CartPaymentService } from './cart-payment.service';
import { EarlierPaymentsService } from './earlier-payments.service';
import { PaymentGatewayService } from './payment-gateway.service';
import { PaymentNewsService } from './payment-news.service';
import { PaymentSettlementService } from './payment-settlement.service';
import { type Cart, CartEntityType, type CartItem } from './payment.model';
import { PaymentService } from './payment.service';
import { LOAD_PURCHASES, type PurchaseOutcome } from './purchase';
import { TakenPaymentsService } from './taken-payments.service';

/**
 * The item id is built from the cart id, so `cartWith('cart')` and `cartWith('next')` hold
 * different items even though both may show the same goods. Tests that need the very same item
 * spread `CART` under a new id instead.
 */
const cartWith = (_id: string, totalAmount = 590, item?: CartItem): Cart => ({
  _id,
  cartConfig: {
    items: [item ?? { _id: `${_id}'s desk`, entityType: CartEntityType.DESK_PREBOOKING }],
    summary: { grossAmount: 500, totalAmount, tax: { total: { percentage: 18, value: 90 } } },
  },
});
const CART = cartWith('cart');
/**
 * Every one of these carts has the item id `plans` and costs 590, so only the credits tell one
 * purchase from another.
 */
const cartForCredits = (_id: string, credits: number): Cart =>
  cartWith(_id, 590, {
    _id: 'plans',
    entityType: CartEntityType.TAVLO_RECHARGE_PRICEPLAN,
    credits,
  });
const ORDER = { transactionId: 'tx', providerId: 'RAZORPAY', razorpayOrderId: 'order' };
const PAID = { response: { razorpay_payment_id: 'pay', razorpay_signature: 'sign' } };
/**
 * One observable can serve many calls, because it fails anew for each subscriber.
 */
const OFFLINE = throwError(() => new Error('offline'));
const BOOKED: PurchaseOutcome = { type: 'SHOWN', page: '/booked' };
const SILENCE =
  'There is a technical issue on our end. Please come back and check after 5 minutes.';

const REFUSED: PurchaseOutcome = {
  type: 'REFUSED',
  reason: 'INVENTORY',
  message: { heading: 'Sold Out!', buttonConfigs: [] },
};

/** What the order shows: another cart may be for the same desk and day. */
const PANEL = { heading: 'Cedar', goods: ['cedar today'] };

/** Null while the server knows of no booking. */
const status = vi.fn<(isConfirmed: boolean) => PurchaseOutcome | null>();
const obstacle = vi.fn<() => PurchaseOutcome | null>();
/**
 * An empty list means that it is known that nothing was bought yet, and undefined that this is not
 * known. After the reset before each test it answers undefined.
 */
const bought = vi.fn<() => string[] | undefined>();

@Injectable({ providedIn: 'root' })
class DeskForTests {
  readonly entityType = CartEntityType.DESK_PREBOOKING;
  /**
   * The item is ignored, so one `status` answers for whatever cart or payment is asked about.
   */
  getOutcome = (_: unknown, isConfirmed: boolean) => Promise.resolve(status(isConfirmed));
  getObstacle = () => Promise.resolve(obstacle());
  /**
   * The goods decide whether two carts are for the same desk and day. Any item id with "other" in
   * it gets tomorrow's goods, which includes the carts `other` and `another`, while `next` shares
   * today's goods with `CART`.
   */
  getPanel = ({ _id }: CartItem) =>
    of(_id.includes('other') ? { ...PANEL, goods: ['cedar tomorrow'] } : PANEL);
}

@Injectable({ providedIn: 'root' })
class CreditsForTests {
  readonly entityType = CartEntityType.TAVLO_RECHARGE_PRICEPLAN;
  getOutcome = (_: unknown, isConfirmed: boolean) => Promise.resolve(status(isConfirmed));
  /**
   * Credits can be listed but have no `getObstacle`, and the desk is the other way round. Both
   * methods are optional for the service, and between them the two classes cover each being
   * absent.
   */
  listBought = () => Promise.resolve(bought());
  getPanel = () => of({ heading: 'Credits Purchase' });
}

describe('paying a cart', () => {
  const payments = {
    getCart: vi.fn(),
    initiateCartCheckout: vi.fn(),
    completeCartCheckout: vi.fn(),
  };
  const gateway = { paymentGatewayCheckout: vi.fn(), onLatePayment: vi.fn() };
  const news = { tellLate: vi.fn() };
  const toast = vi.fn();
  // Stored lists by their key. It lives outside the injector, so it is what one start of the app
  // hands to the next; tests flatten its values to see whether any payment is still kept.
  const phone = new Map<string, unknown>();
  let events: string[];
  let service: CartPaymentService;

  /** All that outlives the app is the phone's store. */
  function startApp(memberId = 'asha'): void {
    // A new injector gives new service instances, so whatever the former ones held in memory, such
    // as a running payment, does not carry over. The mocks are shared and keep their answers and
    // call counts.
    TestBed.resetTestingModule();
    const analytics = { track: (event: string) => events.push(event) };
    TestBed.configureTestingModule({
      providers: [
        { provide: PaymentService, useValue: payments },
        { provide: PaymentGatewayService, useValue: gateway },
        { provide: PaymentNewsService, useValue: news },
        { provide: AnalyticsService, useValue: analytics },
        {
          provide: LOAD_PURCHASES,
          useValue: () => Promise.resolve([DeskForTests, CreditsForTests]),
        },
        {
          provide: StorageService,
          useValue: {
            // A missing key has to read as null, as on a phone where nothing was stored yet.
            getItemAsPromise: (key: string) => Promise.resolve(phone.get(key) ?? null),
            setItem: (key: string, value: unknown) => Promise.resolve(phone.set(key, value)),
          },
        },
        {
          provide: GlobalService,
          useValue: { presentToast: toast, showWhile: (_: string, work: unknown) => work },
        },
      ],
    });
    signIn(memberId);
    service = TestBed.inject(CartPaymentService);
  }

  function signIn(memberId: string): void {
    // The id is enough here, as kept payments carry it as `memberId` and `pay` compares it before
    // and after its requests.
    TestBed.inject(UserService).setUser({ _id: memberId } as User);
  }

  /** What only the server knows: the money came, so that the order is gone. */
  function chargeAllTheSame(outcome: PurchaseOutcome): void {
    // From now on the outcome is there whether or not a completion was confirmed, unlike the
    // default, which needs `isConfirmed`.
    status.mockReturnValue(outcome);
    // The error has the shape that `isCartGone` reads from a failed call: a list of errors inside
    // `error`. Only the cart with the id of `CART` is gone; any other id still reads well and
    // costs 590, so later orders pass the price check.
    const gone = throwError(() => ({ error: { errors: [{ errorCode: 'CART_NOT_FOUND' }] } }));
    payments.getCart.mockImplementation((id) =>
      id === CART._id ? gone : of({ success: true, data: CART }),
    );
  }

  beforeEach(() => {
    // The reset also takes away the answers set by the last test, so it has to come before the
    // defaults below. A test that needs another answer sets it after this.
    vi.resetAllMocks();
    phone.clear();
    events = [];
    startApp();
    payments.getCart.mockReturnValue(of({ success: true, data: CART }));
    payments.initiateCartCheckout.mockReturnValue(of({ success: true, data: ORDER }));
    payments.completeCartCheckout.mockReturnValue(of({ success: true }));
    gateway.paymentGatewayCheckout.mockReturnValue(of(PAID));
    // A booking shows only after a confirmed completion. Asked before that, the server knows of
    // none, so a payment has to be sent to lead to `BOOKED`.
    status.mockImplementation((isConfirmed) => (isConfirmed ? BOOKED : null));
    obstacle.mockReturnValue(null);
  });

  it('hands the gateway the total and the server what the gateway answered', async () => {
    expect(await service.pay(CART, PANEL)).toEqual(BOOKED);
    // The transaction id becomes the payment's `_id` and the gateway's own order id goes beside
    // it. The amount is the cart's total of 590 with tax, not the gross 500.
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

  // In the first case the page shows 590 and the server now says 650. In the second the order
  // itself could be created, but without a fresh price its reply is discarded, which ends in the
  // message for a failed initiation.
  it.each([
    [
      'costs more by now',
      of({ success: true, data: cartWith('cart', 650) }),
      'The price has changed',
    ],
    ['cannot be read again', OFFLINE, 'Payment initiation failed'],
  ])('opens no sheet for an order that %s', async (_, latest, text) => {
    payments.getCart.mockReturnValue(latest);
    expect(await service.pay(CART)).toBeNull();
    expect(gateway.paymentGatewayCheckout).not.toHaveBeenCalled();
    expect(toast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(text));
  });

  it('asks no gateway when nothing is to be paid', async () => {
    // A free order has no gateway order id. It is kept as `TAKEN` at once and goes straight to
    // settlement, so the completion still has to be sent.
    payments.initiateCartCheckout.mockReturnValue(
      of({ success: true, data: { transactionId: 'tx', providerId: 'ZERO_AMT_TX' } }),
    );
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(gateway.paymentGatewayCheckout).not.toHaveBeenCalled();
  });

  it('takes nothing for what was bought meanwhile, with credits or on another phone', async () => {
    obstacle.mockReturnValue(BOOKED);
    // Obstacle and order are asked for side by side, so the order fails here too. The obstacle is
    // looked at first, which is why the reason "Paid" never reaches a toast.
    payments.initiateCartCheckout.mockReturnValue(of({ success: false, reason: 'Paid' }));
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(gateway.paymentGatewayCheckout).not.toHaveBeenCalled();
    expect(toast).not.toHaveBeenCalled();
  });

  it('stays silent when the member closes the sheet, and can be asked again', async () => {
    // An observable that ends without a value stands for a closed sheet. It becomes null, not an
    // error, so neither a toast nor a failure event follows.
    gateway.paymentGatewayCheckout.mockReturnValueOnce(EMPTY);
    expect(await service.pay(CART)).toBeNull();
    expect(toast).not.toHaveBeenCalled();
    expect(events).toEqual(['OVRA_PAYMENT_INITIATED']);
    expect(await service.pay(CART)).toEqual(BOOKED);
  });

  it('does not take the money again when a payment app took it and the member closed the sheet', async () => {
    gateway.paymentGatewayCheckout.mockReturnValueOnce(EMPTY);
    await service.pay(CART);
    // The closed sheet left its payment in the store. The cart is gone and a booking exists, so
    // the second call returns that result for the same item before a new order is created.
    chargeAllTheSame(BOOKED);
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(gateway.paymentGatewayCheckout).toHaveBeenCalledTimes(1);
  });

  it('asks once for each amount of credits whose sheet was closed, until that amount has been paid', async () => {
    const payNext = (credits: number) => {
      // The count of events makes the transaction ids differ: each `pay` tracks at least one
      // event, so the three closed sheets get "500 0", "500 1" and "1000 2". With equal ids, a
      // single entry per amount would prove nothing.
      const data = { ...ORDER, transactionId: `${credits} ${events.length}` };
      payments.initiateCartCheckout.mockReturnValueOnce(of({ success: true, data }));
      return service.pay(cartForCredits('cart', credits));
    };
    const amounts = async () =>
      (await TestBed.inject(TakenPaymentsService).list()).map(({ item }) => item?.credits);
    bought.mockReturnValue([]);
    gateway.paymentGatewayCheckout.mockReturnValue(EMPTY);
    for (const credits of [500, 500, 1000]) await payNext(credits);
    expect(await amounts()).toEqual([500, 1000]);
    // Nor does it need to be known what was bought before.
    bought.mockReturnValue(undefined);
    gateway.paymentGatewayCheckout.mockReturnValue(of(PAID));
    await payNext(500);
    // Paying 500 clears the closed sheet for 500 as well, while the one for 1000 stays and can
    // still turn out to have been paid.
    expect(await amounts()).toEqual([1000]);
  });

  it.each([
    ['ends on the way to the sheet', false],
    ['had ended before', true],
  ])('takes nothing when the session %s', async (_, isOver) => {
    // Serves as the obstacle check too, so that the member is signed out while the requests run.
    // Null then means no obstacle, and only the comparison of member ids can stop the payment.
    // Called beforehand, it leaves `pay` without any payer from the start.
    const end = () => {
      TestBed.inject(UserService).setUser(null);
      return null;
    };
    obstacle.mockImplementation(end);
    if (isOver) end();
    expect(await service.pay(CART)).toBeNull();
    expect(gateway.paymentGatewayCheckout).not.toHaveBeenCalled();
    expect(toast).toHaveBeenCalledExactlyOnceWith(
      expect.stringContaining('Nothing was paid'),
      true,
    );
    // The order is given up before anything is kept, so the next session finds no payment to ask
    // about.
    expect([...phone.values()].flat()).toEqual([]);
  });

  it('takes one payment at a time', async () => {
    // The first sheet never answers, so `isPaying` stays true and the second call returns null at
    // once. The first one reaches its order only after some asynchronous steps, hence the wait
    // before counting.
    gateway.paymentGatewayCheckout.mockReturnValue(NEVER);
    void service.pay(CART);
    expect(await service.pay(CART)).toBeNull();
    await vi.waitFor(() => {
      expect(payments.initiateCartCheckout).toHaveBeenCalledTimes(1);
    });
  });

  describe('in a sheet that fails', () => {
    beforeEach(async () => {
      gateway.paymentGatewayCheckout.mockReturnValueOnce(
        throwError(() => ({ displayErrorMessage: 'Card declined', eventErrorMessage: 'declined' })),
      );
      expect(await service.pay(CART)).toBeNull();
      // Later orders get their own transaction id, so that the failed payment `tx` and its
      // successor are separate entries in the store. The failing sheet was set for one call only,
      // and later sheets pay.
      payments.initiateCartCheckout.mockReturnValue(
        of({ success: true, data: { ...ORDER, transactionId: 'next' } }),
      );
    });

    it('tells why, and can be tried again', async () => {
      expect(toast).toHaveBeenCalledWith('Card declined');
      expect(payments.completeCartCheckout).not.toHaveBeenCalled();
      expect(await service.pay(CART)).toEqual(BOOKED);
    });

    it('tells once of a refund when it was taken all the same, and what it paid for was gone', async () => {
      chargeAllTheSame(REFUSED);
      // The item is the same, so the refusal is returned as the answer to this very call and the
      // earlier payment is closed. The next cart then opens a sheet of its own, the second in all,
      // and nothing is left to report late.
      expect(await service.pay(CART)).toEqual(REFUSED);
      TestBed.inject(EarlierPaymentsService).watch();
      expect(await service.pay(cartWith('next'))).toEqual(REFUSED);
      expect(news.tellLate).not.toHaveBeenCalled();
      expect(gateway.paymentGatewayCheckout).toHaveBeenCalledTimes(2);
    });

    it('tells nothing of an earlier failure while its own order is open', async () => {
      // The refusal is already visible before any completion, but the cart can still be read. An
      // open order means that the failed sheet took no money, so the refusal must not be put down
      // to it.
      status.mockImplementation((isConfirmed) => (isConfirmed ? BOOKED : REFUSED));
      expect(await service.pay(CART)).toEqual(BOOKED);
      expect(gateway.paymentGatewayCheckout).toHaveBeenCalledTimes(2);
    });

    it('is told of when its money comes after the next try was refused', async () => {
      payments.completeCartCheckout.mockReturnValueOnce(of({ success: false }));
      expect(await service.pay(CART)).toMatchObject({ type: 'UNCONFIRMED' });
      chargeAllTheSame(BOOKED);
      TestBed.inject(EarlierPaymentsService).watch();
      await vi.waitFor(() => {
        expect(news.tellLate).toHaveBeenCalledTimes(1);
      });
    });

    it('tells of a refund also at a start on another day, when the same was booked otherwise', async () => {
      const now = Date.now();
      // The clock is a day ahead before the app starts again, so the failed payment must neither
      // expire nor be forgotten within that time. After the message the store is empty, and it
      // cannot be told again.
      vi.spyOn(Date, 'now').mockReturnValue(now + 24 * 60 * 60 * 1000);
      startApp();
      chargeAllTheSame(REFUSED);
      TestBed.inject(EarlierPaymentsService).watch();
      await vi.waitFor(() => {
        expect(news.tellLate).toHaveBeenCalledTimes(1);
      });
      expect([...phone.values()].flat()).toEqual([]);
    });

    it('does not take the money again when it was taken all the same', async () => {
      chargeAllTheSame(BOOKED);
      expect(await service.pay(CART)).toEqual(BOOKED);
      expect(gateway.paymentGatewayCheckout).toHaveBeenCalledTimes(1);
    });

    it('is not called received when the session has ended before the next try', async () => {
      chargeAllTheSame(BOOKED);
      // The member is signed out during the first question about the earlier payment. That payment
      // has no proof from the gateway, so the result is null here and not `SIGNED_OUT`, which
      // would suggest that money had come in.
      status.mockImplementationOnce(() => {
        TestBed.inject(UserService).setUser(null);
        return null;
      });
      expect(await service.pay(CART)).toBeNull();
    });

    it('is not told of as a second payment once the next one has booked', async () => {
      await service.pay(CART);
      chargeAllTheSame(BOOKED);
      TestBed.inject(EarlierPaymentsService).watch();
      // This cart counts as another thing, since its item id contains "other". It pays for itself,
      // and the failed payment for today's desk must not surface beside it.
      expect(await service.pay(cartWith('another'))).toEqual(BOOKED);
      expect(news.tellLate).not.toHaveBeenCalled();
    });

    it('is not told of as a payment once a wallet has paid, be it the own or the team’s', async () => {
      // The id is the one `cartWith` gives to the item of `CART`. Wallet payments call
      // `dropOpened` before they confirm, so that an unfinished sheet is not later taken for what
      // paid the booking.
      await TestBed.inject(TakenPaymentsService).dropOpened({ _id: "cart's desk" });
      chargeAllTheSame(BOOKED);
      expect(await service.pay(cartWith('another'))).toEqual(BOOKED);
      expect(news.tellLate).not.toHaveBeenCalled();
    });

    it('is not told of beside the next try, which the server has missed', async () => {
      // Two lost answers are needed, because one `pay` sends a completion a second time by itself.
      // The store then holds both the failed payment and the one with proof.
      payments.completeCartCheckout.mockReturnValueOnce(OFFLINE).mockReturnValueOnce(OFFLINE);
      await service.pay(CART);
      chargeAllTheSame(BOOKED);
      TestBed.inject(EarlierPaymentsService).watch();
      // Waiting for the empty store makes sure that both entries are dealt with before the
      // messages are counted. Counting earlier could miss a second one.
      await vi.waitFor(() => {
        expect([...phone.values()].flat()).toEqual([]);
      });
      expect(news.tellLate).toHaveBeenCalledTimes(1);
    });
  });

  it('does not call a payment failed that the server may have missed', async () => {
    payments.completeCartCheckout.mockReturnValue(OFFLINE);
    const settlement = await service.pay(CART);
    expect(settlement).toMatchObject({ type: 'WAITING', message: { description: SILENCE } });
    // The refund note would be wrong while nobody knows whether the server got the payment, so the
    // message must come without an instruction.
    expect(settlement).not.toHaveProperty('message.instruction');
  });

  it.each([
    ['a desk', CART, cartWith('next')],
    ['credits', cartForCredits('cart', 500), cartForCredits('next', 500)],
  ])('never sends a payment for %s again that the server has refused', async (_, cart, next) => {
    payments.completeCartCheckout.mockReturnValueOnce(of({ success: false, reason: 'Too late' }));
    expect(await service.pay(cart, PANEL)).toMatchObject({
      type: 'UNCONFIRMED',
      message: { description: 'Too late', instruction: REFUND_NOTE },
    });
    startApp();
    TestBed.inject(EarlierPaymentsService).watch();
    expect(await service.pay(next, PANEL)).toEqual(BOOKED);
    // One completion is the refused payment's and one is the new order's. A third would mean that
    // the refused one was sent again after the restart.
    expect(payments.completeCartCheckout).toHaveBeenCalledTimes(2);
    expect(news.tellLate).not.toHaveBeenCalled();
  });

  it('tells of credits that come for a refused payment after the same were bought anew', async () => {
    // With a known empty list of earlier purchases, credits that appear later can be told apart
    // from those bought before. Two purchases of 500 credits are two separate things, so the
    // second does not settle the first.
    bought.mockReturnValue([]);
    payments.completeCartCheckout.mockReturnValueOnce(of({ success: false }));
    await service.pay(cartForCredits(CART._id, 500));
    payments.initiateCartCheckout.mockReturnValue(
      of({ success: true, data: { ...ORDER, transactionId: 'next' } }),
    );
    expect(await service.pay(cartForCredits('next', 500))).toEqual(BOOKED);
    chargeAllTheSame(BOOKED);
    TestBed.inject(EarlierPaymentsService).watch();
    await vi.waitFor(() => {
      expect(news.tellLate).toHaveBeenCalledTimes(1);
    });
  });

  it('finds the booking when only the answer to the completion got lost', async () => {
    payments.completeCartCheckout.mockImplementation(() => {
      // The booking comes into being during the call, and then the answer fails. The service
      // therefore has to ask for the outcome after a lost answer and not only after a good one.
      chargeAllTheSame(BOOKED);
      return OFFLINE;
    });
    expect(await service.pay(CART)).toEqual(BOOKED);
  });

  it('sends the payment once more when its answer got lost and no booking tells of it', async () => {
    payments.completeCartCheckout.mockReturnValueOnce(OFFLINE);
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(gateway.paymentGatewayCheckout).toHaveBeenCalledTimes(1);
  });

  describe('that the server has missed', () => {
    beforeEach(async () => {
      // Uses up the first sending and its repeat, so the payment stays in the store with its
      // proof. Clearing the calls afterwards leaves the default good answer in place, and the
      // tests below count completions from zero.
      payments.completeCartCheckout.mockReturnValueOnce(OFFLINE).mockReturnValueOnce(OFFLINE);
      await service.pay(CART, PANEL);
      payments.completeCartCheckout.mockClear();
    });

    // The sheet from the setup is included, so 1 means that no further sheet was opened.
    const sheets = () => gateway.paymentGatewayCheckout.mock.calls.length;

    it('never takes the money again for the same cart, also after a restart', async () => {
      startApp();
      expect(await service.pay(CART)).toEqual(BOOKED);
      expect(sheets()).toBe(1);
      expect(payments.completeCartCheckout).toHaveBeenLastCalledWith(
        expect.objectContaining({ pgPaymentId: 'pay' }),
      );
    });

    it('is not sent by a round that began before its refusal was read', async () => {
      // This copy is read before the refusal is stored. `settle` therefore has to check the
      // current state of the payment and not trust what it is handed; the one completion counted
      // is the refused one.
      const [payment] = await TestBed.inject(TakenPaymentsService).list();
      payments.completeCartCheckout.mockReturnValueOnce(of({ success: false }));
      await service.pay(CART);
      expect(await TestBed.inject(PaymentSettlementService).settle(payment!)).toBeNull();
      expect(payments.completeCartCheckout).toHaveBeenCalledTimes(1);
    });

    it('asks for the booking before it sends the payment again', async () => {
      chargeAllTheSame(BOOKED);
      expect(await service.pay(CART)).toEqual(BOOKED);
      expect(payments.completeCartCheckout).not.toHaveBeenCalled();
    });

    it('is completed at the next start, and the member told once', async () => {
      startApp();
      TestBed.inject(EarlierPaymentsService).watch();
      await vi.waitFor(() => {
        expect(news.tellLate).toHaveBeenCalledWith(
          BOOKED,
          expect.objectContaining({ amount: 590 }),
        );
      });
      // Coming online and paying again are two more occasions to report the same payment, and
      // neither may do so.
      window.dispatchEvent(new Event('online'));
      expect(await service.pay(cartWith('next'))).toEqual(BOOKED);
      expect(news.tellLate).toHaveBeenCalledTimes(1);
    });

    it('is sent again after some seconds, however often it was tried before', async () => {
      vi.useFakeTimers();
      payments.completeCartCheckout.mockReturnValue(OFFLINE);
      // No `watch` runs here, so the later sending must come from what `pay` itself sets going.
      // Four failed tries must not push it beyond the five seconds that the clock is moved on.
      for (let tries = 0; tries < 4; tries += 1) await service.pay(CART);
      payments.completeCartCheckout.mockReturnValue(of({ success: true }));
      await vi.advanceTimersByTimeAsync(5000);
      vi.useRealTimers();
      expect(news.tellLate).toHaveBeenCalledExactlyOnceWith(
        BOOKED,
        expect.objectContaining({ amount: 590 }),
      );
    });

    it('comes before a new payment, which may be for the same desk', async () => {
      // The goods are the same but the item id differs. The old payment is thus in the way without
      // being the answer to this call: it is reported as late news, and the member gets null and
      // no sheet.
      expect(await service.pay(cartWith('same desk again'))).toBeNull();
      expect(news.tellLate).toHaveBeenCalledWith(BOOKED, expect.objectContaining({ amount: 590 }));
      expect(sheets()).toBe(1);
    });

    it('stands in the way of nothing else, also while the server hesitates to take it', async () => {
      payments.completeCartCheckout.mockReturnValueOnce(NEVER);
      payments.initiateCartCheckout.mockReturnValue(
        of({ success: true, data: { ...ORDER, transactionId: 'next' } }),
      );
      TestBed.inject(EarlierPaymentsService).watch();
      // The wait may last ten seconds, not the usual one of vitest, since the first sending of a
      // round need not follow at once.
      await vi.waitFor(() => {
        expect(payments.completeCartCheckout).toHaveBeenCalled();
      }, 10_000);
      expect(await service.pay(cartWith('other'))).toEqual(BOOKED);
      expect(news.tellLate).not.toHaveBeenCalled();
      expect(sheets()).toBe(2);
    });

    it('counts as the new payment when that is for the same thing', async () => {
      // The cart is new but holds the identical item, so the old payment's booking is returned
      // directly and no late message is needed.
      expect(await service.pay({ ...CART, _id: 'next' })).toEqual(BOOKED);
      expect(news.tellLate).not.toHaveBeenCalled();
      expect(sheets()).toBe(1);
    });

    it('comes before a new payment also when the app is just completing it', async () => {
      const completion = new Subject();
      payments.completeCartCheckout.mockReturnValueOnce(completion);
      TestBed.inject(EarlierPaymentsService).watch();
      // A `Subject` does not replay its values. The completion has to be under way before it is
      // answered, or the answer would be lost and both payments would hang.
      await vi.waitFor(() => {
        expect(payments.completeCartCheckout).toHaveBeenCalled();
      });
      const next = service.pay(cartWith('next'));
      completion.next({ success: true });
      expect(await next).toBeNull();
      expect(news.tellLate).toHaveBeenCalledTimes(1);
      expect(sheets()).toBe(1);
    });

    it('holds back a new payment while the server stays silent, but not for good', async () => {
      payments.completeCartCheckout.mockReturnValue(OFFLINE);
      expect(await service.pay(cartWith('next'))).toBeNull();
      expect(sheets()).toBe(1);
      const now = Date.now();
      // Forty minutes later the service gives up waiting: the old payment is reported as
      // `UNCONFIRMED`. This call still returns null, and only the one after it opens a sheet.
      vi.spyOn(Date, 'now').mockReturnValue(now + 40 * 60 * 1000);
      expect(await service.pay(cartWith('next'))).toBeNull();
      expect(news.tellLate).toHaveBeenLastCalledWith(
        expect.objectContaining({ type: 'UNCONFIRMED' }),
        expect.anything(),
      );
      // From here on the first one is never sent again.
      payments.completeCartCheckout.mockClear().mockReturnValue(of({ success: true }));
      expect(await service.pay(cartWith('next'))).toEqual(BOOKED);
      window.dispatchEvent(new Event('online'));
      expect(sheets()).toBe(2);
      // The single completion belongs to the new order, although the online event gave the old
      // payment another chance to be sent.
      expect(payments.completeCartCheckout).toHaveBeenCalledTimes(1);
    });

    it("is kept when the phone's next member signs in during its completion", async () => {
      const completion = new Subject();
      payments.completeCartCheckout.mockReturnValueOnce(completion);
      TestBed.inject(EarlierPaymentsService).watch();
      await vi.waitFor(() => {
        expect(payments.completeCartCheckout).toHaveBeenCalled();
      });
      signIn('ravi');
      status.mockReturnValue(null);
      completion.next({ success: true });
      // A timer runs after the pending promise callbacks, so a message to the wrong member would
      // have been sent by now.
      await new Promise((resolve) => setTimeout(resolve));
      expect(news.tellLate).not.toHaveBeenCalled();

      chargeAllTheSame(BOOKED);
      // The return of the first member is enough to take up the payment again, with no restart and
      // no new `watch`.
      signIn('asha');
      await vi.waitFor(() => {
        expect(news.tellLate).toHaveBeenCalledWith(
          BOOKED,
          expect.objectContaining({ amount: 590 }),
        );
      });
    });

    it("is no business of the phone's next member", async () => {
      startApp('ravi');
      await service.pay(cartWith('next'));
      expect(news.tellLate).not.toHaveBeenCalled();
      // The second member pays with a sheet of their own, as a kept payment concerns only the
      // member it was stored for.
      expect(sheets()).toBe(2);
    });
  });

  it('counts a payment that went on while the phone had ended the app', async () => {
    gateway.paymentGatewayCheckout.mockReturnValueOnce(NEVER);
    void service.pay(CART);
    await vi.waitFor(() => {
      expect(gateway.paymentGatewayCheckout).toHaveBeenCalled();
    });
    startApp();
    // The result is told as soon as the app listens for it, so this has to be in place before
    // `watch`. It carries no order id; the `order` expected below comes from the payment kept
    // before the sheet opened.
    gateway.onLatePayment.mockImplementation((tell: (result: typeof PAID) => void) => {
      tell(PAID);
    });
    TestBed.inject(EarlierPaymentsService).watch();
    await vi.waitFor(() => {
      expect(news.tellLate).toHaveBeenCalledWith(BOOKED, expect.objectContaining({ amount: 590 }));
    });
    expect(payments.completeCartCheckout).toHaveBeenCalledWith(
      expect.objectContaining({ pgPaymentId: 'pay', pgOrderId: 'order' }),
    );
  });

  it.each([
    [
      'the completion',
      () => payments.completeCartCheckout.mockReturnValueOnce(of({ status: 401 })),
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
    // The cases are functions because the mocks are reset before each test, which would undo
    // anything set up while the table is built.
    endSession();
    expect(await service.pay(CART)).toEqual({ type: 'SIGNED_OUT' });
    startApp();
    // The same cart after a new start finds the payment with its proof in the store, so it ends in
    // `BOOKED` without a second sheet.
    expect(await service.pay(CART)).toEqual(BOOKED);
    expect(gateway.paymentGatewayCheckout).toHaveBeenCalledTimes(1);
  });
});
