import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { expect, it, vi } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { BOOKED_SOURCE } from '../reservations/booking/booked-source';
import BookingSuccessComponent from '../reservations/booking/booking-success.page';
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

it.each([
  ['is there', { success: true, data: { reservation, pricing } }, true, undefined],
  ['has failed', { success: true, data: { reservation, pricing, error } }, false, 'Sold Out!'],
  [
    'was cancelled',
    { success: true, data: { reservation: cancelled, pricing } },
    false,
    'Booking Not Confirmed',
  ],
  ['cannot be read', { success: false }, true, undefined],
])('a booked room that %s', async (_, reply, isConfirmed, toldInstead) => {
  const setAndOpen = vi.fn<GenericStatusModalService['setAndOpen']>();
  const paramMap = convertToParamMap({ reservationId: 'r1' });
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: BOOKED_SOURCE, useClass: BookedRoom },
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
      { provide: AnalyticsService, useValue: { track: vi.fn() } },
      { provide: GenericStatusModalService, useValue: { setAndOpen } },
      { provide: NavController, useValue: {} },
    ],
  });
  const page = TestBed.createComponent(BookingSuccessComponent);
  page.componentInstance.ionViewWillEnter();
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/reservations/meeting-room/app/v2/r1/'))
    .flush(reply);
  await page.whenStable();
  const { textContent } = page.nativeElement as HTMLElement;
  expect(textContent.includes('Booking Confirmed!')).toBe(isConfirmed);
  expect(setAndOpen.mock.lastCall?.[0].config.heading).toBe(toldInstead);
});
