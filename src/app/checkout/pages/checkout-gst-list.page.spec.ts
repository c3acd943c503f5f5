import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { expect, it } from 'vitest';

import CheckoutGstListComponent from './checkout-gst-list.page';

it('takes no GST details off an order before it knows them', async () => {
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
  fixture.componentInstance.ionViewWillEnter();
  expect(await canConfirm()).toBe(false);

  const http = TestBed.inject(HttpTestingController);
  const answer = (path: string, data: object) => {
    http.expectOne(({ url }) => url.endsWith(path)).flush({ success: true, data });
  };
  answer('/users/app/v2/gst/list', { gsts: [{ _id: 'g1', isDefault: true }] });
  answer('/order/app/cart/c1', { gstDetails: { _id: 'g1' } });
  expect(await canConfirm()).toBe(true);
});
