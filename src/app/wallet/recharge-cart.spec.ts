import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import type { PricePlanList } from '../checkout/payment.model';
import { PaymentService } from '../checkout/payment.service';
import { GlobalService } from '../core/common/global.service';
import { RechargeCart } from './recharge-cart';

const LIST = { _id: 'plans', entityType: 'TAVLO_RECHARGE_PRICEPLAN' } as PricePlanList;

describe('the cart for new credits', () => {
  let sent: { what: string; reply: Subject<unknown> }[];
  let cart: RechargeCart;
  const presentToast = vi.fn();

  beforeEach(() => {
    sent = [];
    presentToast.mockClear();
    const ask = (what: string) => {
      const reply = new Subject<unknown>();
      sent.push({ what, reply });
      return reply;
    };
    TestBed.configureTestingModule({
      providers: [
        RechargeCart,
        { provide: GlobalService, useValue: { presentToast } },
        {
          provide: PaymentService,
          useValue: {
            createCart: ({ items }: { items: { units: number }[] }) =>
              ask(`create ${items[0]?.units ?? ''}`),
            updateCart: (
              id: string,
              { item }: { item: { from: { units: number }; to: { units: number } } },
            ) => ask(`${id} ${item.from.units} to ${item.to.units}`),
            getBestCouponInfo: () => ask('coupon'),
            getCart: (id: string) => ask(`read ${id}`),
          },
        },
      ],
    });
    cart = TestBed.inject(RechargeCart);
    cart.setPricePlans(LIST);
  });

  async function answer(reply: unknown): Promise<void> {
    sent.at(-1)?.reply.next(reply);
    sent.at(-1)?.reply.complete();
    await new Promise((resolve) => setTimeout(resolve));
  }
  async function fail(errorCode?: string): Promise<void> {
    const error = { success: false, errors: errorCode ? [{ errorCode, errorMessage: '' }] : [] };
    sent.at(-1)?.reply.error({ status: errorCode ? 404 : 0, error });
    await new Promise((resolve) => setTimeout(resolve));
  }
  const priced = (credits: number) => ({
    success: true,
    data: {
      _id: 'c1',
      cartConfig: { items: [{ credits }], summary: { grossAmount: credits, netAmount: credits } },
    },
  });
  const calls = () => sent.map(({ what }) => what);

  it('contains the last chosen amount when the member taps several amounts quickly', async () => {
    cart.choose(500);
    cart.choose(1000);
    cart.choose(2000);
    expect(calls()).toEqual(['create 500']);
    await answer(priced(500));
    expect(calls().at(-1)).toBe('c1 500 to 2000');
    expect(cart.cart(), 'nothing to pay before the last has answered').toBeNull();
    await answer(priced(2000));
    expect(calls().at(-1)).toBe('coupon');
    await answer({ success: true, data: { discountedPrice: 1700 } });
    expect(cart.cart()).toMatchObject({ credits: 2000, grossAmount: 2000, netAmount: 1700 });
  });

  it('ignores the price of the old amount if the member has already chosen a new amount', async () => {
    cart.choose(500);
    await answer(priced(500));
    cart.choose(1000);
    await answer({ success: true, data: { discountedPrice: 1 } });
    expect(cart.cart()).toBeNull();
    expect(calls().at(-1)).toBe('c1 500 to 1000');
  });

  it('accepts a new amount after the server has refused an amount', async () => {
    cart.choose(500);
    await answer(priced(500));
    await answer({ success: false });
    cart.choose(1000);
    cart.choose(2000);
    await answer({ success: false, reason: 'Not today' });
    expect([cart.addedCredits(), presentToast.mock.calls]).toEqual([0, [['Not today']]]);
    cart.choose(500);
    expect(calls().at(-1)).toBe('c1 0 to 500');
  });

  it('is created again with the newly chosen amount when the old cart has expired', async () => {
    cart.choose(500);
    await answer(priced(500));
    await answer({ success: false });
    cart.choose(1000);
    await fail('CART_NOT_FOUND');
    expect(calls().at(-1)).toBe('create 1000');
    await answer(priced(1000));
    await answer({ success: false });
    expect(cart.cart()?.credits).toBe(1000);
    expect(presentToast).not.toHaveBeenCalled();
  });

  it.each<[string | undefined, string, number | undefined, string]>([
    ['CART_NOT_FOUND', 'create 500', undefined, 'replaces a cart that no longer exists'],
    [undefined, 'read c1', 500, 'changes nothing without a connection'],
  ])('replaceIfGone() $3', async (code, lastCall, priceOf) => {
    cart.choose(500);
    await answer(priced(500));
    await answer({ success: false });
    void cart.replaceIfGone();
    await fail(code);
    expect([calls().at(-1), cart.cart()?.credits]).toEqual([lastCall, priceOf]);
    expect(cart.addedCredits()).toBe(500);
  });

  it.each([
    [true, 2000, 'create 2000', 'during a booking', 'sends the second amount'],
    [false, 0, 'create 500', 'on the wallet page', 'forgets both amounts'],
  ])(
    'if the member chooses two amounts $3 and the call for the first fails, $4',
    async (forBooking, marked, lastCall) => {
      cart.setPricePlans(LIST, { forBooking });
      cart.choose(500);
      cart.choose(2000);
      await fail();
      expect([cart.addedCredits(), calls().at(-1)]).toEqual([marked, lastCall]);
      expect(presentToast).toHaveBeenCalledTimes(1);
    },
  );
});
