import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { PromotionPage, PromotionSlotsByPage } from './promotion-page';
import { PromotionService } from './promotion.service';

it('emits no banners when the server refuses to send them', () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const server = TestBed.inject(HttpTestingController);
  const page = PromotionPage.TAVLO_LISTING_PAGE;
  let shown: unknown;
  const ask = () => {
    TestBed.inject(PromotionService)
      .getPromotionData(page, PromotionSlotsByPage[page], {})
      .subscribe({ next: (data) => (shown = data?.banners), error: () => undefined });
    return server.expectOne(({ url }) => url.endsWith('/banner/app/v2/'));
  };

  const first = ask();
  expect(first.request.body).toEqual({ page, slots: ['S1'], additionalData: {} });
  first.flush({ success: true, data: { banners: { S1: [] } } });
  ask().flush('', { status: 500, statusText: 'Out of order' });
  expect(shown).toEqual({ S1: [] });
  ask().flush({ success: false });
  expect(shown).toBeUndefined();
});
