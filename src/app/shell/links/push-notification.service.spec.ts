/*
 * Follows a tap from the callbacks registered with the global `webengage` object to the page or
 * website that is requested. `PushNotificationService` and `MessageTapsService` are real, while
 * the browser, the error reports and `NotificationService` are replaced by recorders. Each test
 * calls `start`, which makes the stub hand over its callbacks, then taps and awaits `followed`.
 * Timers are fake, so the delay of a push message passes only when a test advances it.
 */
import { TestBed } from '@angular/core/testing';

import { UtilsService } from '../../core/common/utils.service';
import { BrowserService } from '../../core/device/browser.service';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import type { NavigationData } from '../../core/location/navigation-data.model';
import { NotificationService } from './notification.service';
import { PushNotificationService } from './push-notification.service';

const ANDROID = 2;
const IOS = 3;
/**
 * Comes before the address in the Android links below, and the whole text is then percent-encoded.
 * The iPhone rows use the plain address.
 */
const WRAP = 'w://p/open_url_in_browser/';

describe('taps on messages', () => {
  const debugError = vi.fn();
  const open = vi.fn();
  // Holds the requested pages in order. `beforeEach` empties this same array instead of assigning
  // a new one.
  const asked: NavigationData[] = [];
  let tapPush: (link: string, payload: unknown) => void;
  let tapInApp: (message: unknown, actionId: string) => void;

  // Call this before a tap: `registerDevice` is what fills `tapPush` and `tapInApp`. The
  // `webengage` stub must already exist at that point.
  function start(isIos: boolean): void {
    TestBed.configureTestingModule({
      providers: [
        { provide: UtilsService, useValue: { isRealMobileDevice: () => true, isIos: () => isIos } },
        { provide: BrowserService, useValue: { open } },
        { provide: ErrorTrackingService, useValue: { debugError } },
        {
          provide: NotificationService,
          useValue: { redirectToPage: (data: NavigationData) => asked.push(data) },
        },
      ],
    });
    TestBed.inject(PushNotificationService).registerDevice();
  }

  /** Waits for `MessageTapsService`, whose code loads with the first tap. */
  const followed = () => vi.dynamicImportSettled();

  beforeEach(() => {
    vi.useFakeTimers();
    vi.resetAllMocks();
    asked.length = 0;
    // Keeps the callbacks that the app registers, so that a test can call them as if a message had
    // been tapped.
    vi.stubGlobal('webengage', {
      push: { onClick: (callback: typeof tapPush) => (tapPush = callback) },
      notification: { onClick: (callback: typeof tapInApp) => (tapInApp = callback) },
    });
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  // The wanted entry comes second, so the lookup has to go by key and not by position.
  const entry = (value: string) => [
    { key: 'other', value: '' },
    { key: 'navigationData', value },
  ];

  it.each([
    ['Android', false, { custom: entry('{"url":"/x","city":"pune"}') }],
    ['iOS', true, { customData: entry('{"url":"/x","city":"pune"}') }],
  ])('a push message on %s opens its page one second after the tap', async (_, isIos, payload) => {
    start(isIos);

    tapPush('', payload);
    await followed();
    // `PUSH_DELAY` is 1000, so nothing may happen after 999 milliseconds, and the one added below
    // completes it.
    vi.advanceTimersByTime(999);
    expect(asked).toEqual([]);
    vi.advanceTimersByTime(1);

    expect(asked).toEqual([{ url: '/x', city: 'pune' }]);
  });

  // "Malformed" is expected only where a `navigationData` entry exists but gives no usable data.
  // The text `null` is valid JSON, yet it names no page. In the last row the lookup would throw on
  // the null entry if `listOf` passed it on.
  it.each([
    ['has no data', null, 'not present'],
    ['has data in the wrong format', { custom: 'x' }, 'not present'],
    ['does not say which page to open', { custom: [{ key: 'other', value: '{}' }] }, 'not present'],
    ['contains broken JSON', { custom: entry('{"url":') }, 'Malformed'],
    ['names "null" as the page to open', { custom: entry('null') }, 'Malformed'],
    ['contains only an empty entry', { custom: [null] }, 'not present'],
  ])('the app reports an error for a push message that %s', async (_, payload, report) => {
    start(false);

    tapPush('', payload);
    await followed();
    // Lets any delayed request run, because otherwise the empty list below would prove nothing.
    vi.runAllTimers();

    expect(asked).toEqual([]);
    expect(debugError).toHaveBeenCalledExactlyOnceWith(
      expect.stringContaining(report),
      expect.anything(),
    );
  });

  // Values that are valid JSON are parsed, so `7` becomes a number and `filters` an object, while
  // `b` stays text. `id` occurs twice and the last value, 8, wins.
  it.each<[number, string, object, string]>([
    [
      IOS,
      '/x?filters={"a":1}&id=7&id=8&name=b',
      { filters: { a: 1 }, id: 8, name: 'b' },
      'with parameters on an iPhone',
    ],
    [ANDROID, encodeURIComponent(`${WRAP}/x?id=8`), { id: 8 }, 'with a parameter on Android'],
    [IOS, '/x', {}, 'without parameters on an iPhone'],
  ])('a button in an in-app message opens a page $3', async (sdkId, actionLink, queryParams) => {
    start(sdkId === IOS);

    // The first action has another id and no link, so the page can come only from the action whose
    // `actionEId` matches the tapped one.
    tapInApp({ actions: [{ actionEId: 'a' }, { actionEId: 'b', actionLink, sdkId }] }, 'b');
    await followed();

    // No timer was advanced, so this also shows that in-app messages open their page without the
    // delay of push messages.
    expect(asked).toEqual([{ url: '/x', queryParams }]);
  });

  it.each([
    [IOS, 'https://ovra.test/a?x=1', 'an iPhone'],
    [ANDROID, encodeURIComponent(`${WRAP}https://ovra.test/a?x=1`), 'Android'],
  ])(
    'a button in an in-app message opens a website in the browser on $2',
    async (sdkId, actionLink) => {
      start(sdkId === IOS);

      tapInApp({ actions: [{ actionEId: 'a', actionLink, sdkId }] }, 'a');
      await followed();

      // The query `x=1` must survive, since the address is split at the question mark and joined
      // again.
      expect(open).toHaveBeenCalledWith({ url: 'https://ovra.test/a?x=1', windowName: '_system' });
      expect(asked).toEqual([]);
    },
  );

  // Neither link can be read as an Android link: the first lacks the prefix, and the second is an
  // incomplete escape that cannot be decoded. The tap must then end quietly instead of throwing.
  it.each([
    ['/x', 'has no "w://" prefix'],
    ['%E0%A4%A', 'is damaged'],
  ])('an in-app message on Android opens nothing if its link $1', async (link) => {
    start(false);

    tapInApp({ actions: [{ actionEId: 'a', actionLink: link, sdkId: ANDROID }] }, 'a');
    await followed();

    expect(open).not.toHaveBeenCalled();
    expect(asked).toEqual([]);
  });

  // In all four rows no action matches the id `a`. Null in place of the message or a button must
  // lead to the same report, not to an exception.
  it.each<[object | null, string]>([
    [{ actions: [] }, 'has no buttons'],
    [{ actions: [null] }, 'has only an empty button'],
    [{}, 'has no list of buttons'],
    [null, 'is empty'],
  ])('the app reports an error if an in-app message $1', async (message) => {
    start(false);

    tapInApp(message, 'a');
    await followed();

    expect(debugError).toHaveBeenCalledOnce();
  });
});
