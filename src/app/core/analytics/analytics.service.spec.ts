import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import mixpanel from 'mixpanel-browser/src/loaders/loader-module-core';

import { environment } from '../../../settings/environment';
import { UtilsService } from '../common/utils.service';
import { ProductType } from '../constants/product-type';
import { WebEngageService } from './web-engage.service';
import type { User } from '../session/session.model';
import { FirstScreenService } from '../speed/first-screen.service';
import { AnalyticsService } from './analytics.service';
import { EventClock } from './event-clock';
import { SuperPropertyKey } from './tracking.model';

const member = { phone: '9876543210', name: 'Asha', email: 'a@ovra.test' } as User;
const PLUGINS = {
  FirebaseAnalytics: ['logEvent', 'setUserId', 'resetAnalyticsData'],
  FacebookLogin: ['logEvent'],
  BranchDeepLinks: ['sendBranchEvent', 'setIdentity', 'logout'],
};

describe('AnalyticsService on a phone', () => {
  const { production } = environment;
  /** The calls that reached the services, in order. */
  let calls: unknown[][];
  let analytics: AnalyticsService;

  beforeEach(() => {
    calls = [];
    vi.spyOn(console, 'info').mockImplementation(() => undefined);
    vi.stubGlobal('androidBridge', {});
    Object.assign(Capacitor, {
      PluginHeaders: Object.entries(PLUGINS).map(([name, methods]) => ({
        name,
        methods: [
          ...methods.map((method) => ({ name: method, rtype: 'promise' })),
          { name: 'addListener' },
        ],
      })),
      nativePromise: (plugin: string, method: string, options: unknown) => {
        calls.push([plugin.replace(/Analytics|Login|DeepLinks/, ''), method, options]);
        return Promise.resolve({});
      },
      nativeCallback: () => 'id',
    });
    Object.assign(mixpanel, { people: { set: () => undefined } });
    for (const method of ['init', 'track', 'identify', 'register', 'reset'] as const) {
      vi.spyOn(mixpanel, method).mockImplementation((...args: unknown[]) => {
        calls.push(['Mixpanel', method, ...args]);
        return undefined as never;
      });
    }
    TestBed.configureTestingModule({
      providers: [
        { provide: UtilsService, useValue: { isRealMobileDevice: () => true } },
        {
          provide: WebEngageService,
          useValue: {
            trackEvent: (name: string, attributes: object) =>
              calls.push(['WebEngage', name, attributes]),
            identifyUser: () => calls.push(['WebEngage', 'identifyUser']),
            logoutSession: () => calls.push(['WebEngage', 'logoutSession']),
          },
        },
      ],
    });
    analytics = TestBed.inject(AnalyticsService);
  });

  afterEach(() => {
    environment.production = production;
    vi.useRealTimers();
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });

  afterAll(() => {
    // Remove the phone that these tests imitate. Otherwise the next test file would find it, too.
    Reflect.deleteProperty(Capacitor, 'nativePromise');
  });

  const callsOf = (plugin: string) => calls.filter(([name]) => name === plugin);

  /** Lets the services load, and resolves when all events sent so far have reached them. */
  async function arrived(): Promise<void> {
    TestBed.inject(FirstScreenService).reportShown();
    analytics.trackBackendGeneratedEvent({ eventName: 'LAST', data: {} });
    await vi.waitFor(() => {
      expect(callsOf('WebEngage').at(-1)?.[1]).toBe('LAST');
    });
  }

  it('keeps the order and time of events that are tracked before the analytics services have loaded', async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: 100_900 });
    analytics.init();
    analytics.track('LOGIN_PAGE_VIEWED');
    analytics.track('REFERRAL_INITIATED', { referralCode: 'A' });
    vi.setSystemTime(200_000);
    analytics.track('REFERRAL_INITIATED', { referralCode: 'B' });
    vi.setSystemTime(300_000);
    expect(calls).toEqual([]);

    await arrived();

    expect(callsOf('WebEngage')).toEqual([
      ['WebEngage', 'LOGIN_PAGE_VIEWED', { time: 100 }],
      ['WebEngage', 'REFERRAL_INITIATED', { referralCode: 'A', time: 101 }],
      ['WebEngage', 'REFERRAL_INITIATED', { referralCode: 'B', time: 200 }],
      ['WebEngage', 'LAST', { time: 300 }],
    ]);
  });

  it('when a member signs out, first sends the LOGOUT event, then resets the analytics services', async () => {
    environment.production = true;
    analytics.init();
    analytics.trackLoginSuccess(member, {});
    analytics.setGenericProperties({ [SuperPropertyKey.CITY]: 'pune' });
    analytics.setGenericProperties({ [SuperPropertyKey.ACCOUNT_TYPE]: 'INDIVIDUAL' });
    analytics.trackUserLogout({ source: 'user' });
    await arrived();

    const time: unknown = expect.any(Number);
    expect(callsOf('Mixpanel').map(([, method, name]) => [method, name])).toEqual([
      ['init', environment.mixPanelToken],
      ['identify', '"9876543210"'],
      ['track', 'LOGIN_SUCCESS'],
      ['register', { city: 'pune' }],
      ['register', { accountType: 'INDIVIDUAL' }],
      ['track', 'LOGOUT'],
      ['reset', undefined],
      ['track', 'LAST'],
    ]);
    expect(callsOf('WebEngage')).toEqual([
      ['WebEngage', 'identifyUser'],
      ['WebEngage', 'LOGIN_SUCCESS', { time }],
      ['WebEngage', 'LOGOUT', { city: 'pune', accountType: 'INDIVIDUAL', source: 'user', time }],
      ['WebEngage', 'logoutSession'],
      ['WebEngage', 'LAST', { time }],
    ]);
    expect(callsOf('Firebase').map(([, method]) => method)).toEqual([
      'setUserId',
      'logEvent',
      'logEvent',
      'resetAnalyticsData',
    ]);
  });

  it.each([
    [
      'some events to Firebase and Facebook in a production build',
      true,
      {
        AUTO_LOGIN_SUCCESS: 'Branch Facebook Firebase Mixpanel WebEngage',
        REFERRAL_POPUP_VIEWED: 'Firebase Mixpanel WebEngage',
        OTP_RESEND: 'Mixpanel',
      },
    ],
    [
      'no events to Firebase and Facebook outside a production build',
      false,
      {
        AUTO_LOGIN_SUCCESS: 'Branch Mixpanel WebEngage',
        REFERRAL_POPUP_VIEWED: 'Mixpanel WebEngage',
        OTP_RESEND: 'Mixpanel',
      },
    ],
  ])('sends %s', async (_, isProduction, receivers) => {
    environment.production = isProduction;
    analytics.init();
    analytics.trackAutoLoginSuccess(member, {});
    analytics.track('REFERRAL_POPUP_VIEWED', {});
    analytics.track('OTP_RESEND');
    await arrived();

    for (const [event, names] of Object.entries(receivers)) {
      const reached = calls.filter((call) => JSON.stringify(call).includes(`"${event}"`));
      expect(
        reached
          .map(([name]) => name)
          .sort()
          .join(' '),
      ).toBe(names);
    }
  });

  it('sends BOOKING_SUCCESS_MR in addition to BOOKING_SUCCESS when a meeting room is booked', async () => {
    analytics.init();
    analytics.trackBookingSuccess({ product: ProductType.INDIVIDUAL });
    analytics.trackBookingSuccess({ product: ProductType.MEETING_ROOM });
    await arrived();

    expect(callsOf('WebEngage').map(([, name]) => name)).toEqual([
      'BOOKING_SUCCESS',
      'BOOKING_SUCCESS',
      'BOOKING_SUCCESS_MR',
      'LAST',
    ]);
  });

  it('sends an event to Branch even if WebEngage fails', async () => {
    const print = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    vi.spyOn(TestBed.inject(WebEngageService), 'trackEvent').mockImplementationOnce(() => {
      throw new Error('no plug-in');
    });
    analytics.init();
    analytics.track('SUBMIT_PHONE', { phone: '1' });
    await arrived();

    expect(callsOf('Branch')).toHaveLength(1);
    expect(print).toHaveBeenCalledOnce();
  });
});

describe('EventClock', () => {
  it.each([
    [
      [7.1, 7.5, 7.9],
      [7, 8, 9],
    ],
    [
      [7.1, 7.5, 7.9, 9.2, 12.8],
      [7, 8, 9, 10, 12],
    ],
    [
      [7, 5, 6],
      [7, 8, 9],
    ],
  ])('turns the event times %j into whole seconds that always rise: %j', (seconds, times) => {
    const clock = new EventClock();

    expect(seconds.map((second) => clock.timeFor(second * 1000))).toEqual(times);
  });
});
