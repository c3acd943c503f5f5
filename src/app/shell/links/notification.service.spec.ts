/*
 * Checks which page opens for a link or a direct request, when it opens, and which city is
 * selected first. The link rules, the router, the session state, the screen block and the status
 * modal are real, while the navigation, the selection of a city and the toast are mocks that
 * record their calls. A test requests a page, changes the state that may hold it back, and awaits
 * `settled` before it looks at the mocks. The request waits in a signal that an effect reads, so
 * without `settled` the mocks could still be empty.
 */
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { GlobalService } from '../../core/common/global.service';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { AppStateService } from '../../core/session/app-state.service';
import type { NavigationData } from '../../core/location/navigation-data.model';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { NotificationService } from './notification.service';

const LIST = '/tavlo/workspaces/list';
const SPACE = '/tavlo/workspaces/details/some-space';

describe('NotificationService', () => {
  const navigateForward = vi.fn();
  // The real method can reject too, so `switchCity` handles both results; one test below replaces
  // the default answer with a rejection.
  const setSelectedCity = vi.fn<(data: NavigationData) => Promise<true>>();
  const presentToast = vi.fn();
  // What `countChoices` returns. The service stores it with each request and compares it later, so
  // raising it between the two plays a member who chose a city in the meantime.
  let choices: number;
  let notifications: NotificationService;
  // Controls the resolver of the `home` route: navigation to `/home` stays pending until `open` is
  // called.
  let home: { promise: Promise<unknown>; open: () => void };

  const setSession = (isInitialized: boolean) => {
    TestBed.inject(AppStateService).setIsAppSessionInitialized(isInitialized);
  };
  /** Waits until a requested page has opened. */
  const settled = async () => {
    // A second round, because some pages open only after their city was selected.
    for (let i = 0; i < 2; i += 1) {
      // The tick runs the effect that picks up the request. The next two lines let lazily loaded
      // code and then the remaining promise callbacks finish, since `follow` awaits several steps
      // before it navigates.
      TestBed.tick();
      await vi.dynamicImportSettled();
      await new Promise((resolve) => setTimeout(resolve));
    }
  };

  beforeEach(() => {
    // This also removes the answers given to the mocks, so the default answer of `setSelectedCity`
    // must be set after it.
    vi.resetAllMocks();
    choices = 0;
    setSelectedCity.mockResolvedValue(true);
    // A promise runs its function at once, so `open` already holds `resolve` when the object below
    // reads it. The empty function is only a start value.
    let open = (): void => undefined;
    home = { promise: new Promise<void>((resolve) => (open = resolve)), open };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideRouter([{ path: 'home', children: [], resolve: { feed: () => home.promise } }]),
        { provide: NavController, useValue: { navigateForward } },
        {
          provide: SelectedLocationService,
          useValue: { setSelectedCity, countChoices: () => choices },
        },
        { provide: GlobalService, useValue: { presentToast } },
      ],
    });
    // Creating the service starts its effect, so the providers must be configured before this
    // line.
    notifications = TestBed.inject(NotificationService);
  });

  // Each row holds the link, the expected page, its query parameters, the city to select, and two
  // texts for the title. A parameter in the query beats the group of the same name in the path, so
  // `citySlug=pune` replaces `chennai` both in the list's parameters and as the city. The group
  // `.+` also accepts slashes, which gives the city `a/b`. With a slash after `tavlo` no rule
  // matches, so Home opens without a city.
  it.each<[string, string, object, string | undefined, string, string]>([
    [
      'https://ovra.test/chennai/tavlo',
      '/tabs/feed',
      {},
      'chennai',
      'to a city',
      'Home in that city',
    ],
    [
      'other://host/chennai/tavlo',
      '/tabs/feed',
      {},
      'chennai',
      'with "other://" instead of "https://"',
      'Home in the city of the link',
    ],
    [
      'https://ovra.test/a/b/tavlo',
      '/tabs/feed',
      {},
      'a/b',
      'to a city with a slash in its name',
      'Home in that city',
    ],
    [
      'https://ovra.test/chennai/tavlo/plans',
      '/account/wallet/tavlo',
      {},
      'chennai',
      'to the plans of a city',
      'the wallet',
    ],
    [
      'https://ovra.test/chennai/tavlo/coworking-space-in-adyar?filters=x',
      LIST,
      { regionSlug: 'adyar', citySlug: 'chennai', filters: 'x' },
      'chennai',
      'to workspaces in a locality',
      'the list of workspaces in that locality',
    ],
    [
      'https://ovra.test/chennai/tavlo/work-cafes-in-adyar?citySlug=pune',
      LIST,
      { regionSlug: 'adyar', citySlug: 'pune', filters: '' },
      'pune',
      'to Chennai with "citySlug=pune"',
      'the list of workspaces in Pune',
    ],
    [
      'https://ovra.test/tavlo/coworking-space/some-space?date=1767225600000',
      SPACE,
      { selectedDate: '2026-01-01T00:00:00.000Z' },
      undefined,
      'with a "date" in milliseconds',
      'the workspace on that date',
    ],
    [
      'https://ovra.test/tavlo/coworking-space/some-space?selectedDate=1767225600000',
      SPACE,
      { selectedDate: '2026-01-01T00:00:00.000Z' },
      undefined,
      'with a "selectedDate" in milliseconds',
      'the workspace on that date',
    ],
    [
      'https://ovra.test/tavlo/coworking-space/some-space',
      SPACE,
      { selectedDate: '' },
      undefined,
      'to a workspace without a date',
      'the workspace',
    ],
    [
      'https://ovra.test/tavlo/coworking-space/some-space?date=2026-01-01',
      SPACE,
      { selectedDate: '2026-01-01' },
      undefined,
      'with a "date" such as 2026-01-01',
      'the workspace on that date',
    ],
    [
      'https://ovra.test/meeting-room/payment/checkout/R1/cart/C1',
      '/checkout/C1/summary',
      {},
      undefined,
      'to the payment for a meeting room',
      'the order summary',
    ],
    [
      'https://ovra.test/meeting-room/payment/checkout/R1/add-credits/C1',
      '/checkout/C1/summary',
      { redirectUrl: '%252Fmeeting-room%252Fbook%252Fconfirm%252FR1' },
      undefined,
      'to the purchase of credits for a room',
      'the order summary',
    ],
    [
      'https://ovra.test/chennai/tavlo/',
      '/tabs/feed',
      {},
      undefined,
      'to a city with an extra slash at the end',
      'Home without selecting the city',
    ],
    ['https://ovra.test/', '/tabs/feed', {}, undefined, 'without a path', 'Home'],
  ])('a link $4 opens $5', async (link, url, queryParams, city?: string) => {
    setSession(true);

    notifications.setDeeplinkingDataAndRedirect(link);
    await settled();

    // Exactly one call is expected, even for a link with a city, where `follow` runs twice: first
    // to select the city, then again for the page without it. `replaceUrl` is false because the
    // router is not at an address under `/auth/`.
    expect(navigateForward.mock.calls).toEqual([[url, { queryParams, replaceUrl: false }]]);
    expect(setSelectedCity.mock.calls.map(([data]) => data.city)).toEqual(city ? [city] : []);
  });

  // The first two rows end at the check for a missing link. The others get past it, and it is the
  // parsing of the address that must give no result for them.
  it.each<[string | undefined, string]>([
    [undefined, 'is missing'],
    ['', 'is empty'],
    ['no link', 'is an ordinary text'],
    ['/chennai/tavlo', 'is only a path'],
    ['http://', 'has nothing after "http://"'],
  ])('opens no page if the link $1', async (link) => {
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    setSession(true);

    notifications.setDeeplinkingDataAndRedirect(link);
    await settled();

    expect(navigateForward).not.toHaveBeenCalled();
  });

  // `isPage` needs a character other than a slash, `?` or `#` after at most one leading slash, so
  // the first three rows fail the pattern. In the last row `%E0%A4%A` is an incomplete escape, and
  // `decodeURIComponent` throws.
  it.each([
    ['', 'is empty'],
    ['/', 'is only a slash'],
    ['//other.test/x', 'belongs to another website'],
    ['/tavlo/workspaces/details/%E0%A4%A', 'is damaged'],
  ])('opens no page and selects no city if the address of the requested page $1', async (url) => {
    setSession(true);

    // The city is there to prove the order of steps: if the address were checked after the city,
    // `setSelectedCity` would be called.
    notifications.redirectToPage({ url, city: 'pune' });
    await settled();

    expect(setSelectedCity).not.toHaveBeenCalled();
    expect(navigateForward).not.toHaveBeenCalled();
  });

  it('waits until the session has started, then opens only the page that was requested last', async () => {
    notifications.redirectToPage({ url: '/first' });
    notifications.redirectToPage({ url: '/second', city: 'pune' });
    await settled();
    expect(setSelectedCity).not.toHaveBeenCalled();
    expect(navigateForward).not.toHaveBeenCalled();

    // The session starts, ends and starts again. The effect clears the request before following
    // it, so the second start finds nothing to open.
    for (const isInitialized of [true, false, true]) {
      setSession(isInitialized);
      await settled();
    }

    expect(navigateForward.mock.calls).toEqual([
      ['/second', { queryParams: {}, replaceUrl: false }],
    ]);
  });

  it('if the member opens a link and then chooses a city, the link does not change that city', async () => {
    notifications.setDeeplinkingDataAndRedirect('https://ovra.test/pune/tavlo/plans');
    // The request stored 0 as the number of choices. Now `countChoices` returns 1, so `follow`
    // skips the city `pune` but still opens the wallet.
    choices = 1;
    setSession(true);
    await settled();

    expect(setSelectedCity).not.toHaveBeenCalled();
    expect(navigateForward).toHaveBeenCalledWith('/account/wallet/tavlo', {
      queryParams: {},
      replaceUrl: false,
    });
  });

  it('if Home is just opening, opens the requested page only after Home has opened', async () => {
    // This must not be awaited: the resolver holds the navigation until `home.open()`, so the test
    // would never get further.
    void TestBed.inject(Router).navigateByUrl('/home');
    setSession(true);
    notifications.redirectToPage({ url: '/x' });
    await settled();
    expect(navigateForward).not.toHaveBeenCalled();

    home.open();
    await settled();

    expect(navigateForward).toHaveBeenCalledOnce();
  });

  it('if the app is saving a change, opens the requested page only after the message about the result is closed', async () => {
    const news = TestBed.inject(GenericStatusModalService);
    let save = (): void => undefined;
    // The screen counts as blocked until `save` is called, and that keeps the effect from
    // following a request even though the session has started.
    void TestBed.inject(ScreenBlockService).blockDuring(
      new Promise<void>((resolve) => (save = resolve)),
    );
    setSession(true);
    notifications.redirectToPage({ url: '/first', city: 'pune' });
    await settled();
    // Replaces the waiting request for `/first`, together with its city. That is why no city may
    // be selected at the end.
    notifications.redirectToPage({ url: '/second' });
    await settled();
    // The message is set before `save()` ends the block, so the service is busy without a gap. In
    // the other order the waiting page could open before the message.
    news.setAndOpen({ config: { heading: 'Booking Not Confirmed', buttonConfigs: [{}] } });
    news.reportOpened();
    save();
    await settled();
    expect(navigateForward).not.toHaveBeenCalled();

    news.close();
    await settled();
    expect(navigateForward.mock.calls).toEqual([
      ['/second', { queryParams: {}, replaceUrl: false }],
    ]);
    expect(setSelectedCity).not.toHaveBeenCalled();
  });

  it('passes all query parameters to the page as text', async () => {
    setSession(true);
    // One value of each kind: the string must stay without added quotes, while the others become
    // JSON text, such as `[1]` to `'[1]'` and `false` to `'false'`.
    const queryParams = { text: 'a b', filters: { a: 1 }, list: [1], id: 123, isOpen: false };

    notifications.redirectToPage({ url: '/x', queryParams });
    await settled();
    // Null parameters must give an empty object, just like missing ones.
    notifications.redirectToPage({ url: '/y', queryParams: null });
    await settled();

    expect(navigateForward.mock.calls).toEqual([
      [
        '/x',
        {
          queryParams: {
            text: 'a b',
            filters: '{"a":1}',
            list: '[1]',
            id: '123',
            isOpen: 'false',
          },
          replaceUrl: false,
        },
      ],
      ['/y', { queryParams: {}, replaceUrl: false }],
    ]);
  });

  it.each([
    ['shows the reason', 'Sorry, we are currently unavailable in this city.', 1],
    ['shows no message if there is no reason', '', 0],
  ])('opens no page if the city cannot be selected, and %s', async (_, refusal, toasts) => {
    setSession(true);
    // Rejects with a plain string rather than an `Error`; `switchCity` accepts both. An empty
    // string counts as no reason, so no toast appears, but the page stays closed in both cases.
    setSelectedCity.mockRejectedValue(refusal);

    notifications.redirectToPage({ url: '/x', city: 'nowhere' });
    await settled();

    expect(navigateForward).not.toHaveBeenCalled();
    expect(presentToast).toHaveBeenCalledTimes(toasts);
  });
});
