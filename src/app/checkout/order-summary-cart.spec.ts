import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { beforeEach, expect, it, vi } from 'vitest';

import { OrderSummaryCart } from './order-summary-cart';

beforeEach(() => {
  const paramMap = convertToParamMap({ cartId: 'c1' });
  TestBed.configureTestingModule({
    providers: [
      OrderSummaryCart,
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
    ],
  });
});

it.each([
  ['CART_NOT_FOUND', true],
  ['BUSY', false],
])('isGone() is $1 after reload() has failed with $0', async (errorCode, isGone) => {
  const cart = TestBed.inject(OrderSummaryCart);
  const reading = cart.reload();
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/order/app/cart/c1'))
    .flush({ success: false, errors: [{ errorCode }] }, { status: 404, statusText: 'gone' });
  await reading;
  expect(cart.isGone()).toBe(isGone);
});

it('hasNoDefaultGst() returns false while the GST list loads again, even if the list was empty before', async () => {
  const cart = TestBed.inject(OrderSummaryCart);
  const http = TestBed.inject(HttpTestingController);
  const load = () => {
    cart.load(() => undefined);
  };
  const answer = (path: string, data: object) => {
    http.expectOne(({ url }) => url.endsWith(path)).flush({ success: true, data });
  };
  load();
  expect(cart.hasNoDefaultGst()).toBe(false);
  answer('/order/app/cart/c1/coupon', {});
  answer('/users/app/v2/gst/list', { gsts: [] });
  await vi.waitFor(() => {
    expect(cart.hasNoDefaultGst()).toBe(true);
  });
  // The member comes back from adding their first GST entry.
  load();
  expect(cart.hasNoDefaultGst()).toBe(false);
});

it('only a newly created GST entry is added to the cart automatically', async () => {
  const cart = TestBed.inject(OrderSummaryCart);
  const http = TestBed.inject(HttpTestingController);
  const answer = (path: string, data: object) => {
    const calls = http.match(({ url }) => url.endsWith(path));
    for (const call of calls) call.flush({ success: true, data });
    return calls;
  };
  const loadWith = (...ids: string[]) => {
    cart.load(() => undefined);
    answer('/order/app/cart/c1', { _id: 'c1' });
    answer('/order/app/cart/c1/coupon', {});
    answer('/users/app/v2/gst/list', { gsts: ids.map((_id) => ({ _id })) });
  };
  loadWith('old');
  await vi.waitFor(() => {
    expect(cart.hasNoDefaultGst()).toBe(true);
  });
  cart.rememberGstEntries();
  // The member comes back without a new GST entry.
  loadWith('old');
  await vi.waitFor(() => {
    expect(cart.hasNoDefaultGst()).toBe(true);
  });
  expect(cart.changing()).toBeNull();

  cart.rememberGstEntries();
  loadWith('old', 'new');
  expect(cart.changing()).toBe('GST');
  const gstDetails = { _id: 'new' };
  await vi.waitFor(() => {
    const [change] = answer('/order/app/cart/c1/gst', { _id: 'c1', gstDetails });
    expect(change?.request.body).toEqual({ gstId: 'new' });
  });
  await vi.waitFor(() => {
    expect(cart.changing()).toBeNull();
  });
  expect(cart.value()?.gstDetails).toEqual(gstDetails);
});
