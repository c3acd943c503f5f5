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

describe('links and messages', () => {
  const navigateForward = vi.fn();
  const setSelectedCity = vi.fn<(data: NavigationData) => Promise<true>>();
  const presentToast = vi.fn();
  let choices: number;
  let notifications: NotificationService;
  let home: { promise: Promise<unknown>; open: () => void };

  const setSession = (isInitialized: boolean) => {
    TestBed.inject(AppStateService).setIsAppSessionInitialized(isInitialized);
  };
  /** Waits until a requested page has opened. */
  const settled = async () => {
    // A second round, because some pages open only after their city was selected.
    for (let i = 0; i < 2; i += 1) {
      TestBed.tick();
      await vi.dynamicImportSettled();
      await new Promise((resolve) => setTimeout(resolve));
    }
  };

  beforeEach(() => {
    vi.resetAllMocks();
    choices = 0;
    setSelectedCity.mockResolvedValue(true);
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
    notifications = TestBed.inject(NotificationService);
  });

  it.each([
    ['https://ovra.test/chennai/tavlo', '/tabs/feed', {}, 'chennai'],
    ['other://host/chennai/tavlo', '/tabs/feed', {}, 'chennai'],
    ['https://ovra.test/a/b/tavlo', '/tabs/feed', {}, 'a/b'],
    ['https://ovra.test/chennai/tavlo/plans', '/account/wallet/tavlo', {}, 'chennai'],
    [
      'https://ovra.test/chennai/tavlo/coworking-space-in-adyar?filters=x',
      LIST,
      { regionSlug: 'adyar', citySlug: 'chennai', filters: 'x' },
      'chennai',
    ],
    [
      'https://ovra.test/chennai/tavlo/work-cafes-in-adyar?citySlug=pune',
      LIST,
      { regionSlug: 'adyar', citySlug: 'pune', filters: '' },
      'pune',
    ],
    [
      'https://ovra.test/tavlo/coworking-space/some-space?date=1767225600000',
      SPACE,
      { selectedDate: '2026-01-01T00:00:00.000Z' },
    ],
    [
      'https://ovra.test/tavlo/coworking-space/some-space?selectedDate=1767225600000',
      SPACE,
      { selectedDate: '2026-01-01T00:00:00.000Z' },
    ],
    ['https://ovra.test/tavlo/coworking-space/some-space', SPACE, { selectedDate: '' }],
    [
      'https://ovra.test/tavlo/coworking-space/some-space?date=2026-01-01',
      SPACE,
      { selectedDate: '2026-01-01' },
    ],
    ['https://ovra.test/meeting-room/payment/checkout/R1/cart/C1', '/checkout/C1/summary', {}],
    [
      'https://ovra.test/meeting-room/payment/checkout/R1/add-credits/C1',
      '/checkout/C1/summary',
      { redirectUrl: '%252Fmeeting-room%252Fbook%252Fconfirm%252FR1' },
    ],
    ['https://ovra.test/chennai/tavlo/', '/tabs/feed', {}],
    ['https://ovra.test/', '/tabs/feed', {}],
  ])('%s opens %s', async (link, url, queryParams, city?: string) => {
    setSession(true);

    notifications.setDeeplinkingDataAndRedirect(link);
    await settled();

    expect(navigateForward.mock.calls).toEqual([[url, { queryParams, replaceUrl: false }]]);
    expect(setSelectedCity.mock.calls.map(([data]) => data.city)).toEqual(city ? [city] : []);
  });

  it.each([undefined, '', 'no link', '/chennai/tavlo', 'http://'])(
    'a link that is none (%j) opens nothing',
    async (link) => {
      vi.spyOn(console, 'warn').mockImplementation(() => undefined);
      setSession(true);

      notifications.setDeeplinkingDataAndRedirect(link);
      await settled();

      expect(navigateForward).not.toHaveBeenCalled();
    },
  );

  it.each(['', '/', '//other.test/x', '/tavlo/workspaces/details/%E0%A4%A'])(
    'an address without a page (%j) leaves the member and their city where they are',
    async (url) => {
      setSession(true);

      notifications.redirectToPage({ url, city: 'pune' });
      await settled();

      expect(setSelectedCity).not.toHaveBeenCalled();
      expect(navigateForward).not.toHaveBeenCalled();
    },
  );

  it('holds the latest page until there is a session, and opens it once', async () => {
    notifications.redirectToPage({ url: '/first' });
    notifications.redirectToPage({ url: '/second', city: 'pune' });
    await settled();
    expect(setSelectedCity).not.toHaveBeenCalled();
    expect(navigateForward).not.toHaveBeenCalled();

    for (const isInitialized of [true, false, true]) {
      setSession(isInitialized);
      await settled();
    }

    expect(navigateForward.mock.calls).toEqual([
      ['/second', { queryParams: {}, replaceUrl: false }],
    ]);
  });

  it('leaves a city alone that was chosen since the link was opened', async () => {
    notifications.setDeeplinkingDataAndRedirect('https://ovra.test/pune/tavlo/plans');
    choices = 1;
    setSession(true);
    await settled();

    expect(setSelectedCity).not.toHaveBeenCalled();
    expect(navigateForward).toHaveBeenCalledWith('/account/wallet/tavlo', {
      queryParams: {},
      replaceUrl: false,
    });
  });

  it('lets Home open first, so that Back leads there', async () => {
    void TestBed.inject(Router).navigateByUrl('/home');
    setSession(true);
    notifications.redirectToPage({ url: '/x' });
    await settled();
    expect(navigateForward).not.toHaveBeenCalled();

    home.open();
    await settled();

    expect(navigateForward).toHaveBeenCalledOnce();
  });

  it('waits until what is being saved has ended and its news is read, then opens the latest page', async () => {
    const news = TestBed.inject(GenericStatusModalService);
    let save = (): void => undefined;
    void TestBed.inject(ScreenBlockService).blockDuring(
      new Promise<void>((resolve) => (save = resolve)),
    );
    setSession(true);
    notifications.redirectToPage({ url: '/first', city: 'pune' });
    await settled();
    notifications.redirectToPage({ url: '/second' });
    await settled();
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

  it('passes every parameter on as text', async () => {
    setSession(true);
    const queryParams = { text: 'a b', filters: { a: 1 }, list: [1], id: 123, isOpen: false };

    notifications.redirectToPage({ url: '/x', queryParams });
    await settled();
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
    ['says so', 'Sorry, we are currently unavailable in this city.', 1],
    ['says nothing twice', '', 0],
  ])('opens nothing when the city cannot be switched, and %s', async (_, refusal, toasts) => {
    setSession(true);
    setSelectedCity.mockRejectedValue(refusal);

    notifications.redirectToPage({ url: '/x', city: 'nowhere' });
    await settled();

    expect(navigateForward).not.toHaveBeenCalled();
    expect(presentToast).toHaveBeenCalledTimes(toasts);
  });
});
