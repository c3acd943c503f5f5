import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { toSignal } from '@angular/core/rxjs-interop';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject, Subject } from 'rxjs';
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';

import { UserDetailService } from '../../core/profile/user-detail.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { ApiResponse } from '../../core/api/api-response.model';
import { GlobalService } from '../../core/common/global.service';
import { AppGeoLocationService } from '../../core/device/app-geo-location.service';
import type { SelectedLocation } from '../../core/location/location.model';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { type ReservationCarousel, SocketService } from '../../core/session/socket.service';
import type { User } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
import { WorkspaceShortlistService } from '../../listings/workspace-shortlist.service';
import type { FeedItem, FeedPage, FeedRequest } from '../feed.model';
import { HomeFeedService } from '../home-feed.service';
import HomeFeedComponent from './home-feed.page';

const pune: SelectedLocation = { _id: 'p', slug: 'pune', name: 'Pune' };
const baner: SelectedLocation = { _id: 'b', slug: 'baner', name: 'Baner', city: pune };

const reservation = { _id: 'r1', status: 'BOOKED', workspace: { name: 'Fern' } };
const bookings: FeedItem = {
  type: 'CAROUSEL',
  heading: 'Yours',
  data: [{ type: 'APP_COMPONENT', data: { type: 'RESERVATION_CARD', data: { reservation } } }],
};
const reply = (...feed: FeedItem[]) => ({ success: true, data: { feed } });

describe('Home', () => {
  const location = new BehaviorSubject<SelectedLocation | null>(null);
  const pushed = new Subject<ReservationCarousel>();
  const reconnected = new Subject<void>();
  const toast = vi.fn();
  const track = vi.fn();
  let asked: { request: FeedRequest; answer: Subject<ApiResponse<FeedPage>> }[];

  beforeEach(() => {
    asked = [];
    location.next(null);
    toast.mockClear();
    track.mockClear();
    const getHomeFeedData = (request: FeedRequest) => {
      const answer = new Subject<ApiResponse<FeedPage>>();
      asked.push({ request, answer });
      return answer;
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        {
          provide: SocketService,
          useValue: { reservationCards: pushed, reconnected, wasBrokenSinceLastCheck: () => false },
        },
        { provide: HomeFeedService, useValue: { getHomeFeedData } },
        {
          provide: SelectedLocationService,
          useValue: {
            selected: toSignal(location, { manualCleanup: true }),
            getSelectedLocationWithInitializationFallback: () => location,
          },
        },
        {
          provide: AppGeoLocationService,
          useValue: { getCurrentPosition: () => Promise.reject(new Error('No')) },
        },
        {
          provide: UserDetailService,
          useValue: { checkIfPendingEmailPresent: () => Promise.resolve(false) },
        },
        {
          provide: AnalyticsService,
          useValue: { track, setGenericProperties: vi.fn() },
        },
        { provide: GlobalService, useValue: { queueToast: toast } },
        { provide: NavController, useValue: {} },
      ],
    });
  });

  async function open() {
    const fixture = TestBed.createComponent(HomeFeedComponent);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return {
      page: fixture.componentInstance,
      element,
      settle: () => fixture.whenStable(),
      enter: () => element.dispatchEvent(new CustomEvent('ionViewWillEnter')),
      leave: () => element.dispatchEvent(new CustomEvent('ionViewWillLeave')),
      /** Waits until `count` requests were sent. The page first waits for the phone's position, which fails here. */
      requests: (count: number) =>
        vi.waitFor(() => {
          expect(asked).toHaveLength(count);
        }),
      answer: async (index: number, ...headings: string[]) => {
        const feed = headings.map((heading) => ({ type: 'HORIZONTAL_PAGINATION', heading }));
        asked[index]?.answer.next({ success: true, data: { feed } });
        asked[index]?.answer.complete();
        await fixture.whenStable();
      },
      headings: () => [...element.querySelectorAll('h2')].map(({ textContent }) => textContent),
    };
  }

  it('waits for a place, then asks for its feed once', async () => {
    const { requests, settle } = await open();
    expect(asked).toHaveLength(0);
    location.next(baner);
    await requests(1);
    await settle();
    expect(asked).toHaveLength(1);
    expect(asked[0]?.request).toMatchObject({
      citySlug: 'pune',
      areaSlug: 'baner',
      latitude: null,
      pageNo: 1,
    });
    expect(track).toHaveBeenCalledExactlyOnceWith('WORKSPACE_FEED_VIEWED', {
      citySlug: 'pune',
      areaSlug: 'baner',
    });
  });

  it('drops the reply for a place that the member has left', async () => {
    location.next(pune);
    const { requests, answer, headings } = await open();
    await requests(1);
    location.next(baner);
    await requests(2);
    await answer(1, 'Baner');
    await answer(0, 'Pune');
    expect(headings()).toEqual(['Baner']);
  });

  it.each([
    ['refused', { success: false }, 'Contact our support team'],
    ['not to be had', null, "Something's not right"],
  ])('says what to do when it is %s', async (_, refusal, words) => {
    location.next(pune);
    const { requests, settle, element } = await open();
    await requests(1);
    if (refusal) asked[0]?.answer.next(refusal);
    else asked[0]?.answer.error({ status: 500 });
    await settle();
    expect(element.textContent).toContain(words);
  });

  it('comes no later to who looks at another page meanwhile', async () => {
    location.next(pune);
    const { enter, leave, requests, answer, headings, settle } = await open();
    await requests(1);
    leave();
    await settle();
    enter();
    await settle();
    await answer(0, 'Pune');
    expect(headings()).toEqual(['Pune']);
  });

  it('reloads once for all that changed behind another page', async () => {
    location.next(pune);
    const { enter, leave, requests, answer, settle } = await open();
    await requests(1);
    await answer(0, 'Pune');
    leave();
    const users = TestBed.inject(UserService);
    users.setIsAnonymous(false);
    await settle();
    users.setDefaultAccount('INDIVIDUAL');
    location.next({ ...baner });
    await settle();
    expect(asked).toHaveLength(1);
    enter();
    await requests(2);
    await settle();
    expect(asked).toHaveLength(2);
    expect(track).toHaveBeenCalledTimes(2);
  });

  it.each([
    ['after a sign-out', [null, { _id: 'kabir' }]],
    ['where the session of the other has ended', [{ _id: 'kabir' }]],
  ])('never shows a member who signs in %s what is for another', async (_when, changes) => {
    location.next(pune);
    const users = TestBed.inject(UserService);
    users.setUser({ _id: 'asha' } as User);
    const { enter, leave, requests, answer, settle } = await open();
    await requests(1);
    await answer(0, 'Bookings of Asha');
    leave();
    for (const user of changes) {
      users.setUser(user as User | null);
      await settle();
    }
    enter();
    await requests(2);
  });

  it('keeps hearts and open lists in their place when bookings are pushed above them', async () => {
    location.next(pune);
    const { requests, answer, settle, element } = await open();
    await requests(1);
    await answer(0, 'Hello', 'Near you');
    const [hello, nearYou] = element.querySelectorAll('section');
    const carousel: FeedItem = { type: 'CAROUSEL', data: [{ type: 'IMAGE' }] };
    pushed.next(carousel);
    await settle();
    const sections = [...element.querySelectorAll('section')];
    expect([sections.length, sections[0], sections[2]]).toEqual([3, hello, nearYou]);
  });

  it('shows a heart set on a page that closes only after Home is back', async () => {
    location.next(pune);
    const { requests, answer } = await open();
    await requests(1);
    await answer(0, 'Pune');
    const shortlist = TestBed.inject(WorkspaceShortlistService);
    shortlist.workspaceShortlistStatusUpdated('FEED');
    shortlist.workspaceShortlistStatusUpdated('WORKSPACE_DETAIL');
    await requests(2);
  });

  it('puts pushed bookings into the feed without asking for it', async () => {
    location.next(pune);
    const { requests, answer, headings, settle } = await open();
    await requests(1);
    await answer(0, 'Hello', 'Near you');
    const carousel: FeedItem = { type: 'CAROUSEL', heading: 'Yours', data: [{ type: 'IMAGE' }] };
    pushed.next(carousel);
    await settle();
    expect(headings()).toEqual(['Hello', 'Yours', 'Near you']);
    expect(asked).toHaveLength(1);
  });

  it('keeps pushed bookings when the feed that is just being read again is older', async () => {
    location.next(pune);
    const { requests, answer, headings, settle } = await open();
    await requests(1);
    await answer(0, 'Hello');
    TestBed.inject(WorkspaceShortlistService).workspaceShortlistStatusUpdated('WORKSPACE_LIST');
    await requests(2);
    pushed.next(bookings);
    await answer(1, 'Hello', 'Bookings of before');
    expect(headings()).toEqual(['Hello', 'Yours']);
    await requests(3);
    asked[2]?.answer.next(reply(bookings));
    await settle();
    expect(headings()).toEqual(['Yours']);
  });

  it('shows the bookings of now when the live channel is back, and leaves the rest as it is', async () => {
    location.next(pune);
    const { requests, answer, headings, settle } = await open();
    await requests(1);
    await answer(0, 'Hello', 'Near you');
    for (const [index, feed, shown] of [
      [1, [bookings], ['Hello', 'Yours', 'Near you']],
      [2, [], ['Hello', 'Near you']],
    ] as const) {
      reconnected.next();
      expect(asked).toHaveLength(index + 1);
      asked[index]?.answer.next(reply(...feed, { type: 'HORIZONTAL_PAGINATION', heading: 'New' }));
      await settle();
      expect(headings()).toEqual(shown);
    }
  });

  it('leaves open what a card has opened when the live channel is back', async () => {
    location.next(pune);
    const { requests, element, settle } = await open();
    await requests(1);
    asked[0]?.answer.next(reply(bookings));
    await settle();
    const card = element.querySelector('app-carousel app-feed-item-component');
    reconnected.next();
    asked[1]?.answer.next(reply(structuredClone(bookings)));
    await settle();
    expect(card).not.toBeNull();
    expect(element.querySelector('app-carousel app-feed-item-component')).toBe(card);
  });

  it.each([
    [
      'a heart is set elsewhere',
      () => {
        TestBed.inject(WorkspaceShortlistService).workspaceShortlistStatusUpdated('WORKSPACE_LIST');
      },
    ],
    [
      'the phone wakes on another day',
      () => {
        vi.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
        document.dispatchEvent(new Event('visibilitychange'));
      },
    ],
  ])('keeps the feed when %s and a refresh fails, says so, and asks again', async (_, happen) => {
    vi.useFakeTimers({ toFake: ['Date'] });
    onTestFinished(() => void vi.useRealTimers());
    location.next(pune);
    const { enter, leave, requests, answer, headings, settle } = await open();
    await requests(1);
    await answer(0, 'Pune');
    happen();
    await requests(2);
    asked[1]?.answer.error({ status: 0 });
    await settle();
    expect(headings()).toEqual(['Pune']);
    expect(toast).toHaveBeenCalledExactlyOnceWith(
      expect.stringContaining('wifi/4G'),
      expect.anything(),
    );
    leave();
    await settle();
    enter();
    await requests(3);
    await answer(2, 'Pune today');
    leave();
    await settle();
    enter();
    await settle();
    expect(headings()).toEqual(['Pune today']);
    expect(asked).toHaveLength(3);
  });
});
