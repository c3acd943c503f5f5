import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { expect, it } from 'vitest';

import CheckoutGstListComponent from './checkout-gst-list.page';

it('enables "Confirm" only after the member has chosen a GST entry that is not in the cart yet', async () => {
  const paramMap = convertToParamMap({ cartId: 'c1' });
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
    ],
  });
  const fixture = TestBed.createComponent(CheckoutGstListComponent);
  const page = fixture.nativeElement as HTMLElement;
  const canConfirm = async () => {
    await fixture.whenStable();
    return page.querySelector<HTMLButtonElement>('ion-footer button')?.disabled === false;
  };
  const tapEntry = () => page.querySelector<HTMLElement>('app-gst-select-card button')?.click();
  const load = (cart: object) => {
    fixture.componentInstance.ionViewWillEnter();
    const http = TestBed.inject(HttpTestingController);
    const answer = (path: string, data: object) => {
      http.expectOne(({ url }) => url.endsWith(path)).flush({ success: true, data });
    };
    answer('/users/app/v2/gst/list', { gsts: [{ _id: 'g1', isDefault: true }] });
    answer('/order/app/cart/c1', cart);
  };
  expect(await canConfirm()).toBe(false);

  load({ _id: 'c1' });
  expect(await canConfirm()).toBe(false);
  tapEntry();
  expect(await canConfirm()).toBe(true);
  tapEntry();
  expect(await canConfirm()).toBe(false);

  load({ gstDetails: { _id: 'g1' } });
  expect(await canConfirm()).toBe(false);
  tapEntry();
  expect(await canConfirm()).toBe(false);
});
