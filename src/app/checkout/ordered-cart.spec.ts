import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { expect, it } from 'vitest';

import { OrderedCart } from './ordered-cart';

it.each([
  ['CART_NOT_FOUND', true],
  ['BUSY', false],
])('read again after a payment that did not begin, with %s', async (errorCode, isGone) => {
  const paramMap = convertToParamMap({ cartId: 'c1' });
  TestBed.configureTestingModule({
    providers: [
      OrderedCart,
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
    ],
  });
  const cart = TestBed.inject(OrderedCart);
  const reading = cart.readAnew();
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/order/app/cart/c1'))
    .flush({ success: false, errors: [{ errorCode }] }, { status: 404, statusText: 'gone' });
  expect(await reading).toBe(false);
  expect(cart.isGone()).toBe(isGone);
});
