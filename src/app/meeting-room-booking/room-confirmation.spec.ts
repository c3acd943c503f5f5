import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { expect, it, vi } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import { PaymentCheckService } from '../checkout/payment/payment-check.service';
import { AnalyticsService } from '../core/analytics/analytics.service';
import BookingConfirmationComponent from '../reservations/booking/booking-confirmation.page';
import { BOOKING_FLOW } from '../reservations/booking/booking-flow';
import { MeetingRoomBookingFlow } from './meeting-room-booking-flow';

const summary = {
  reservation: {
    _id: 'r1',
    reservationDate: '2027-03-04T18:30:00Z',
    slot: { startTimeInMinutes: 540, endTimeInMinutes: 660 },
    meetingroominventory: { capacity: 4 },
    workspace: workspaceRecord(),
  },
  pricing: { hours: 2, netAmount: 600 },
};
const payment = {
  paymentConfigs: [
    { paymentMode: 'DOVUZEVAVE', config: { walletType: 'INDIVIDUAL', isBalanceSufficient: true } },
  ],
};
const coupon = (eligible: boolean) => ({
  coupon: { couponConfig: { code: 'MEET20' } },
  eligibility: { eligible },
});

/** Opens the page, and plays the server's answers. */
function openPage(summary: object, coupons?: object[]) {
  const paramMap = convertToParamMap({ reservationId: 'r1' });
  const pages = { navigateRoot: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: BOOKING_FLOW, useExisting: MeetingRoomBookingFlow },
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
      { provide: AnalyticsService, useValue: { track: vi.fn() } },
      { provide: PaymentCheckService, useValue: {} },
      { provide: NavController, useValue: pages },
    ],
  });
  const page = TestBed.createComponent(BookingConfirmationComponent);
  page.componentInstance.ionViewWillEnter();
  const server = TestBed.inject(HttpTestingController);
  for (const [path, data] of Object.entries({
    '': summary,
    paymentsummary: payment,
    'campaign-promo': { coupons },
  })) {
    for (const call of server.match(({ url }) => url.endsWith(`/meeting-room/app/v2/r1/${path}`))) {
      call.flush({ success: true, data });
    }
  }
  return { page, pages };
}

it.each([
  ['the member can use one of two offers', [coupon(true), coupon(false)], '1 offer available'],
  ['the server sends no list of offers', undefined, 'Workspace Offers'],
])('the price page shows "$2" and "Proceed" when %s', async (_, coupons, text) => {
  const { page } = openPage(summary, coupons);
  await page.whenStable();
  const { textContent } = page.nativeElement as HTMLElement;
  expect(textContent).toContain(text);
  expect(textContent).toContain('Proceed');
});

it.each<[number, string | undefined, string]>([
  [400, '400', 'shows a higher list price'],
  [300, undefined, 'does not show an equal list price'],
])(
  'the price page $2 next to a price of 300 credits per hour',
  async (rackPricePerHour, struck) => {
    const pricing = { ...summary.pricing, pricePerHour: 300, rackPricePerHour };
    const { page } = openPage({ ...summary, pricing });
    await page.whenStable();
    const list = (page.nativeElement as HTMLElement).querySelector('app-price-details');
    expect(list?.querySelector('[role=deletion] > span')?.textContent).toBe(struck);
  },
);

it('the price page opens "Booking Confirmed!" when the room is already booked', async () => {
  const reservation = { ...summary.reservation, bookingStatus: 'BOOKED' };
  const { page, pages } = openPage({ ...summary, reservation });
  await page.whenStable();
  expect(pages.navigateRoot).toHaveBeenCalledWith('/meeting-room/book/success/r1');
  expect((page.nativeElement as HTMLElement).textContent).not.toContain('Proceed');
});
