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

  it('does not load the feed until a place is selected', async () => {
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

  it('ignores a late reply for the old place after the member has selected a new place', async () => {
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
    ['the server refuses the feed', { success: false }, 'Contact our support team'],
    ['the server fails with status 500', null, "Something's not right"],
  ])('shows "$2" when %s', async (_, refusal, words) => {
    location.next(pune);
    const { requests, settle, element } = await open();
    await requests(1);
    if (refusal) asked[0]?.answer.next(refusal);
    else asked[0]?.answer.error({ status: 500 });
    await settle();
    expect(element.textContent).toContain(words);
  });

  it('shows the feed if the member leaves Home and returns while the feed is loading', async () => {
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

  it('loads the feed only once when the member returns with a new account and a new place', async () => {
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
    ['after an expired session', [{ _id: 'kabir' }]],
  ])('replaces the feed when another member signs in %s', async (_when, changes) => {
    location.next(pune);
    const users = TestBed.inject(UserService);
    users.setUser({ _id: 'asha' } as User);
    const { enter, leave, requests, answer, headings, settle } = await open();
    await requests(1);
    await answer(0, 'Bookings of Asha');
    leave();
    for (const user of changes) {
      users.setUser(user as User | null);
      await settle();
    }
    enter();
    await requests(2);
    await settle();
    expect(headings()).toEqual([]);
    await answer(1, 'Bookings of Kabir');
    expect(headings()).toEqual(['Bookings of Kabir']);
  });

  it('when new bookings arrive, does not draw the other items of the feed again', async () => {
    location.next(pune);
    const { requests, answer, settle, element } = await open();
    await requests(1);
    await answer(0, 'Hello', 'Near you');
    const [hello, nearYou] = element.querySelectorAll('section');
    const carousel: FeedItem = { type: 'CAROUSEL', data: [{ type: 'IMAGE' }] };
    pushed.next(carousel);
    await settle();
    const sections = element.querySelectorAll('section');
    expect(sections).toHaveLength(3);
    expect(sections[0], '"Hello" was drawn again').toBe(hello);
    expect(sections[2], '"Near you" was drawn again').toBe(nearYou);
  });

  it('when the feed loads again and some items have gone, does not draw the other items again', async () => {
    location.next(pune);
    const { requests, settle, element } = await open();
    const offers: FeedItem = { type: 'CAROUSEL', data: [{ type: 'CTA' }] };
    const free = (time: string) => ({
      type: 'LIST',
      heading: `Free until ${time}`,
      data: [offers],
    });
    const visit = (_id: string): FeedItem => {
      const data = {
        type: 'OD_BOOKING_REVIEW_CARD',
        data: { reservation: { _id, workspace: {} } },
      };
      return { type: 'APP_COMPONENT', data };
    };
    const show = async (index: number, ...feed: FeedItem[]) => {
      await requests(index + 1);
      asked[index]?.answer.next(reply(...feed));
      await settle();
      return vi.waitFor(() => {
        const sections = [...element.querySelectorAll('section')];
        expect(sections).toHaveLength(feed.length);
        return sections;
      });
    };
    const booked = { ...bookings, heading: undefined };
    const before = await show(0, booked, offers, free('18:00'), visit('r1'), visit('r2'), offers);
    TestBed.inject(WorkspaceShortlistService).workspaceShortlistStatusUpdated('WORKSPACE_LIST');
    const after = await show(1, offers, free('17:30'), visit('r2'), offers);
    expect(after.map((section) => before.indexOf(section))).toEqual([1, 2, 4, 5]);
  });

  it('loads the feed again when the member has changed the shortlist on another page', async () => {
    location.next(pune);
    const { requests, answer } = await open();
    await requests(1);
    await answer(0, 'Pune');
    const shortlist = TestBed.inject(WorkspaceShortlistService);
    shortlist.workspaceShortlistStatusUpdated('FEED');
    shortlist.workspaceShortlistStatusUpdated('WORKSPACE_DETAIL');
    await requests(2);
  });

  it('shows new bookings as the second item without loading the feed again', async () => {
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

  it('keeps the booked meeting rooms when new desk bookings arrive', async () => {
    location.next(pune);
    const { requests, headings, settle } = await open();
    await requests(1);
    const data = { type: 'MR_RESERVATION_CARD', data: { reservation } };
    const rooms = { ...bookings, heading: 'Rooms', data: [{ type: 'APP_COMPONENT', data }] };
    asked[0]?.answer.next(reply(bookings, rooms));
    await settle();
    const newDesks: FeedItem = { ...bookings, heading: 'New desks' };
    pushed.next(newDesks);
    await settle();
    expect(headings()).toEqual(['New desks', 'Rooms']);
  });

  it('removes a cancelled desk when a booked meeting room arrives, if all bookings are in one row', async () => {
    location.next(pune);
    const { requests, headings, settle } = await open();
    await requests(1);
    asked[0]?.answer.next(reply(bookings));
    await settle();
    const data = { type: 'MR_RESERVATION_CARD', data: { reservation } };
    const room = { ...bookings, heading: 'Room', data: [{ type: 'APP_COMPONENT', data }] };
    pushed.next(room);
    await settle();
    expect(headings()).toEqual(['Room']);
  });

  it('refreshes the feed again if new bookings arrive during a refresh', async () => {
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

  it('updates only the bookings in the feed when the socket has reconnected', async () => {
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

  it('does not draw an unchanged booking card again when the socket has reconnected', async () => {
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
      'a change of the shortlist',
      () => {
        TestBed.inject(WorkspaceShortlistService).workspaceShortlistStatusUpdated('WORKSPACE_LIST');
      },
    ],
    [
      'midnight',
      () => {
        vi.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
        document.dispatchEvent(new Event('visibilitychange'));
      },
    ],
  ])(
    'loads the feed again when the member returns, if the refresh after %s has failed',
    async (_, happen) => {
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
    },
  );
});
