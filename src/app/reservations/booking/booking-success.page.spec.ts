import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { EMPTY, of } from 'rxjs';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GlobalService } from '../../core/common/global.service';
import { AppStateService } from '../../core/session/app-state.service';
import { provideScreenFramework } from '../../ui/screen-framework';
import { PromotionService } from '../../ui/promotion/promotion.service';
import { ReservationService } from '../reservation.service';
import { BOOKED_SOURCE } from './booked-source';
import BookingSuccessComponent from './booking-success.page';

const presentToast = vi.fn();

beforeEach(() => {
  const reply = { success: true, data: { prompt: { type: 'ReferralPrompt' } } };
  const source = {
    idParam: 'batchId',
    promotionPage: 'TAVLO_DESK_BOOKING_SUCCESS',
    details: null,
    getBooking: () => of({ success: true, data: { members: [] } }),
    viewOf: () => ({ workspaceName: 'Fern', address: {}, reservationId: 'r1' }),
  };
  presentToast.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideScreenFramework(),
      { provide: BOOKED_SOURCE, useValue: source },
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({}) } } },
      { provide: ReservationService, useValue: { fetchPostBookingActions: () => of(reply) } },
      { provide: PromotionService, useValue: { getPromotionData: () => EMPTY } },
      { provide: AnalyticsService, useValue: { track: () => undefined } },
      { provide: NavController, useValue: {} },
      { provide: GlobalService, useValue: { presentToast } },
    ],
  });
});

it.each([
  ['not told that the booking was received while the session lasts', true, 0],
  ['told that the booking was received if the session ended during the confirmation', false, 1],
])('a member is %s', (_, hasSession, messages) => {
  TestBed.inject(AppStateService).setIsAppSessionInitialized(hasSession);
  TestBed.createComponent(BookingSuccessComponent);
  expect(presentToast).toHaveBeenCalledTimes(messages);
});

it.each([
  ['opens only after the member has had time to read the confirmation', () => undefined, true],
  [
    'does not open if the member has left the page "Booking Confirmed!"',
    (page: HTMLElement) => page.dispatchEvent(new CustomEvent('ionViewWillLeave')),
    false,
  ],
])('the invitation to the referral programme %s', async (_, actMeanwhile, isShown) => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  // jsdom's own `requestAnimationFrame` would use the fake `setInterval`, and then draw no frames in later tests.
  vi.stubGlobal('requestAnimationFrame', (draw: () => void) => setTimeout(draw));
  onTestFinished(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });
  const fixture = TestBed.createComponent(BookingSuccessComponent);
  const page = fixture.nativeElement as HTMLElement;
  const invitation = () => page.querySelector('app-referral-nudge-modal ion-modal');
  fixture.componentInstance.ionViewWillEnter();
  await fixture.whenStable();
  vi.advanceTimersByTime(1500);
  await fixture.whenStable();
  expect(page.textContent).toContain('Booking Confirmed!');
  expect(invitation()).toBeNull();

  actMeanwhile(page);
  vi.advanceTimersByTime(60_000);
  await fixture.whenStable();
  expect(invitation() !== null).toBe(isShown);
});
