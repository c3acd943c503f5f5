import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { expect, it, vi } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import { BOOKED_SOURCE } from '../reservations/booking/booked-source';
import BookingSuccessComponent from '../reservations/booking/booking-success.page';
import { FILLER_IMAGE } from '../ui/pictures/image-loader';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';
import { BookedRoom } from './booked-room';

const reservation = {
  _id: 'r1',
  reservationDate: '2027-03-04T18:30:00Z',
  slot: { startTimeInMinutes: 540, endTimeInMinutes: 660 },
  meetingroominventory: { capacity: 4, roomName: 'Marigold' },
  workspace: workspaceRecord(),
};
const cancelled = { ...reservation, bookingStatus: 'CANCELLED' };
const pricing = { hours: 2 };
const error = { type: 'INVENTORY', subType: 'SOLD_OUT' };

async function open(reply: object, status = 200) {
  const setAndOpen = vi.fn<GenericStatusModalService['setAndOpen']>();
  const navigateForward = vi.fn();
  const paramMap = convertToParamMap({ reservationId: 'r1' });
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: BOOKED_SOURCE, useClass: BookedRoom },
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
      { provide: AnalyticsService, useValue: { track: vi.fn() } },
      { provide: GenericStatusModalService, useValue: { setAndOpen } },
      { provide: GlobalService, useValue: { presentToast: vi.fn() } },
      { provide: NavController, useValue: { navigateForward } },
    ],
  });
  const page = TestBed.createComponent(BookingSuccessComponent);
  page.componentInstance.ionViewWillEnter();
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/reservations/meeting-room/app/v2/r1/'))
    .flush(reply, { status, statusText: '' });
  await page.whenStable();
  const element = page.nativeElement as HTMLElement;
  const isConfirmed = element.textContent.includes('Booking Confirmed!');
  return { element, isConfirmed, navigateForward, setAndOpen };
}

it.each([
  ['the room was sold out', { reservation, pricing, error }, 'Sold Out!'],
  ['the booking was cancelled', { reservation: cancelled, pricing }, 'Booking Not Confirmed'],
])('shows "$2" instead of "Booking Confirmed!" when %s', async (_, data, toldInstead) => {
  const { isConfirmed, setAndOpen } = await open({ success: true, data });
  expect(isConfirmed).toBe(false);
  expect(setAndOpen.mock.lastCall?.[0].config.heading).toBe(toldInstead);
});

it.each([
  ['stays open when the server refuses to send the booking details and gives no reason', 200, true],
  ['stays open when the server fails with the status 502', 502, true],
  ['does not stay open when the server cannot find the booking', 404, false],
])('the page "Booking Confirmed!" %s', async (_, status, is) => {
  const { isConfirmed, navigateForward } = await open({ success: false }, status);
  expect(isConfirmed).toBe(is);
  expect(navigateForward).toHaveBeenCalledTimes(is ? 0 : 1);
});

it('shows the filler image for a booked room without pictures', async () => {
  const { element, isConfirmed } = await open({ success: true, data: { reservation, pricing } });
  expect(isConfirmed).toBe(true);
  expect(element.querySelector('img')?.getAttribute('src')).toBe(FILLER_IMAGE);
});
