import { signal } from '@angular/core';
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { Subject } from 'rxjs';
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { ApiResponse } from '../../core/api/api-response.model';
import { GlobalService } from '../../core/common/global.service';
import { ReservationService } from '../../reservations/reservation.service';
import type { User } from '../../core/session/session.model';
import { SocketService } from '../../core/session/socket.service';
import { UserService } from '../../core/session/user.service';
import { ReviewsService } from '../../reviews/reviews.service';
import BookingsListComponent from './bookings-list.page';

interface Asked {
  products: string[];
  tab: string;
  pageNo: number;
  answer: Subject<Partial<ApiResponse> & { status?: number }>;
}

const booking = (_id: string) => ({
  reservation: {
    _id,
    reservationType: 'INDIVIDUAL',
    reservationDate: '2027-03-05',
    status: 'COMPLETED',
    review: { isSubmitted: false },
    workspace: { name: _id, slug: _id, status: 'LIVE' },
  },
});

describe('The bookings', () => {
  const reviewed = signal('');
  const cancelled = signal('');
  let listChanged: Subject<void>;
  let pushed: Subject<unknown>;
  let reconnected: Subject<unknown>;
  let asked: Asked[];

  beforeEach(() => {
    asked = [];
    listChanged = new Subject();
    pushed = new Subject();
    reconnected = new Subject();
    const getReservationsList = (products: string[], tab: string, pageNo: number) => {
      const answer: Asked['answer'] = new Subject();
      asked.push({ products, tab, pageNo, answer });
      return answer;
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        {
          provide: ReservationService,
          useValue: {
            getReservationsList,
            getBookingListUpdate: () => listChanged,
            hasJustCancelled: (id: string) => cancelled() === id,
          },
        },
        { provide: SocketService, useValue: { reservationCards: pushed, reconnected } },
        {
          provide: ReviewsService,
          useValue: { hasJustReviewed: (id: string) => reviewed() === id },
        },
        { provide: AnalyticsService, useValue: { track: vi.fn() } },
        { provide: GlobalService, useValue: { queueToast: vi.fn() } },
        { provide: NavController, useValue: {} },
      ],
    });
  });

  function signIn(id: string) {
    const users = TestBed.inject(UserService);
    users.setIsAnonymous(false);
    users.setUser({ _id: id, name: id } as User);
  }

  async function open() {
    const fixture = TestBed.createComponent(BookingsListComponent);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const settle = () => fixture.whenStable();
    return {
      enter: () => element.dispatchEvent(new CustomEvent('ionViewWillEnter')),
      leave: () => element.dispatchEvent(new CustomEvent('ionViewWillLeave')),
      settle,
      tap: async (label: string) => {
        [...element.querySelectorAll('button')]
          .find(({ textContent }) => textContent.trim() === label)
          ?.click();
        await settle();
      },
      answer: async (request: Asked | undefined, ...ids: string[]) => {
        request?.answer.next({ success: true, data: { bookings: ids.map(booking) } });
        request?.answer.complete();
        await settle();
      },
      shown: () => [...element.querySelectorAll('article h3')].map((name) => name.textContent),
      text: () => element.textContent,
    };
  }

  it('that were asked for before another choice of products never show beside it', async () => {
    signIn('asha');
    const { tap, answer, shown } = await open();
    await answer(asked[0], 'upcoming');
    await tap('Others');
    await tap('Upcoming');
    await tap('Desk');
    await answer(asked[1], 'late');
    await tap('Others');
    expect(shown()).toEqual([]);
    expect(asked.map(({ tab, products }) => [tab, products.join()])).toEqual([
      ['UPCOMING', 'INDIVIDUAL,MEETING_ROOM'],
      ['OTHERS', 'INDIVIDUAL,MEETING_ROOM'],
      ['UPCOMING', 'MEETING_ROOM'],
      ['OTHERS', 'MEETING_ROOM'],
    ]);
  });

  it('come no later to who looks at the other tab meanwhile', async () => {
    signIn('asha');
    const { tap, answer, shown } = await open();
    await tap('Others');
    await tap('Upcoming');
    await answer(asked[0], 'upcoming');
    expect(shown()).toEqual(['upcoming']);
  });

  it('of the chosen products stay in sight without a connection', async () => {
    signIn('asha');
    const { tap, answer, settle, shown, text } = await open();
    await answer(asked[0], 'desk');
    await tap('Meeting Room');
    asked[1]?.answer.error({ status: 0 });
    await settle();
    expect(shown()).toEqual(['desk']);
    expect(text()).toContain('Retry');
    await settle();
    expect(asked).toHaveLength(2);
    await tap('Retry');
    await answer(asked[2], 'desk', 'other desk');
    expect(shown()).toEqual(['desk', 'other desk']);
  });

  it('are still there after a way through the choices without a connection', async () => {
    signIn('asha');
    const { tap, answer, settle, shown } = await open();
    await answer(asked[0], 'desk');
    for (const choice of ['Others', 'Desk', 'Upcoming', 'Desk']) {
      await tap(choice);
      asked.at(-1)?.answer.error({ status: 0 });
      await settle();
    }
    expect(asked).toHaveLength(5);
    expect(shown()).toEqual(['desk']);
  });

  it('of one product stay when both are chosen without a connection', async () => {
    signIn('asha');
    const { tap, answer, settle, shown } = await open();
    await tap('Meeting Room');
    await answer(asked[1], 'desk');
    await tap('Meeting Room');
    asked[2]?.answer.error({ status: 0 });
    await settle();
    expect(shown()).toEqual(['desk']);
  });

  it('stay when the answer to a change got lost', async () => {
    signIn('asha');
    const { enter, leave, answer, settle, shown } = await open();
    await answer(asked[0], 'a');
    leave();
    await settle();
    listChanged.next();
    enter();
    await settle();
    asked[1]?.answer.error({ status: 0 });
    await settle();
    expect(shown()).toEqual(['a']);
  });

  it('load again once, the upcoming ones first, when they changed while another page was shown', async () => {
    signIn('asha');
    const { enter, leave, settle, tap, answer } = await open();
    await answer(asked[0], 'a');
    await tap('Others');
    await answer(asked[1], 'b');
    leave();
    await settle();
    listChanged.next();
    listChanged.next();
    await settle();
    expect(asked).toHaveLength(2);
    enter();
    await settle();
    expect(asked.slice(2)).toMatchObject([{ tab: 'UPCOMING', pageNo: 1 }]);
    await answer(asked[2], 'a');
    leave();
    await settle();
    enter();
    await settle();
    expect(asked).toHaveLength(3);
    // Without the socket, the app may miss changes, so it loads the list at each return.
    TestBed.inject(SocketService).isBroken = true;
    leave();
    await settle();
    enter();
    await settle();
    expect(asked).toHaveLength(4);
  });

  it.each([
    ['a card', () => pushed],
    ['a connection that is back', () => reconnected],
  ])('follow others on %s, in either tab', async (_, source) => {
    signIn('asha');
    const { tap, settle, answer, shown } = await open();
    await answer(asked[0], 'a');
    await tap('Others');
    await answer(asked[1], 'b');
    source().next({});
    await settle();
    expect(shown(), 'until the answer is there').toEqual(['b']);
    await answer(asked[2], 'a', 'b');
    expect(shown()).toEqual(['a', 'b']);
    await tap('Upcoming');
    await answer(asked[3], 'c', 'c');
    expect(shown()).toEqual(['c']);
  });

  it.each([
    [
      'something changed elsewhere',
      () => {
        pushed.next({});
      },
    ],
    ['it is another day', () => vi.setSystemTime(Date.now() + 24 * 60 * 60 * 1000)],
  ])(
    'stay in both tabs without a connection when %s, and follow once it is back',
    async (_, happen) => {
      vi.useFakeTimers({ toFake: ['Date'] });
      onTestFinished(() => void vi.useRealTimers());
      signIn('asha');
      const { enter, leave, settle, tap, answer, shown } = await open();
      await answer(asked[0], 'a');
      await tap('Others');
      await answer(asked[1], 'b');
      leave();
      await settle();
      happen();
      enter();
      await settle();
      asked[2]?.answer.error({ status: 0 });
      await settle();
      expect(shown()).toEqual(['b']);
      await tap('Upcoming');
      expect(shown()).toEqual(['a']);
      await answer(asked[3], 'a', 'c');
      expect(shown()).toEqual(['a', 'c']);
    },
  );

  it('name the day anew when the phone wakes on another one, before any answer', async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-04T12:00:00+05:30') });
    onTestFinished(() => void vi.useRealTimers());
    signIn('asha');
    const { settle, text } = await open();
    const desk = booking('a');
    const room = {
      reservation: {
        ...booking('b').reservation,
        reservationType: 'MEETING_ROOM',
        meetingroominventory: { capacity: 4 },
      },
    };
    asked[0]?.answer.next({ success: true, data: { bookings: [desk, room] } });
    await settle();
    expect(text().match(/\w+, 05 Mar/g)).toEqual(['Tomorrow, 05 Mar', 'Tomorrow, 05 Mar']);
    vi.setSystemTime(new Date('2027-03-05T08:00:00+05:30'));
    document.dispatchEvent(new Event('visibilitychange'));
    await settle();
    expect(text().match(/\w+, 05 Mar/g)).toEqual(['Today, 05 Mar', 'Today, 05 Mar']);
  });

  it('stay as they are when the same account is told again', async () => {
    signIn('asha');
    const users = TestBed.inject(UserService);
    users.setDefaultAccount('INDIVIDUAL');
    const { settle, answer } = await open();
    await answer(asked[0], 'a');
    users.setDefaultAccount('INDIVIDUAL');
    await settle();
    expect(asked).toHaveLength(1);
  });

  it('begin anew for a member who signs in again', async () => {
    signIn('asha');
    const { settle, tap, answer, shown } = await open();
    await answer(asked[0], 'a');
    await tap('Others');
    await answer(asked[1], 'b');
    const users = TestBed.inject(UserService);
    users.setIsAnonymous(true);
    users.setUser(null);
    await settle();
    expect(shown()).toEqual([]);
    signIn('asha');
    await settle();
    expect(asked.slice(2)).toMatchObject([{ tab: 'UPCOMING', pageNo: 1 }]);
  });

  it('say that they could not be had when the server gives no reason', async () => {
    signIn('asha');
    const { settle, text } = await open();
    asked[0]?.answer.next({ success: false });
    await settle();
    expect(text()).toContain('Something went wrong while fetching bookings');
  });

  it('are none when the server lists none', async () => {
    signIn('asha');
    const { settle, text } = await open();
    asked[0]?.answer.next({ success: true, data: { paginationParam: { count: 0 } } });
    await settle();
    expect(text()).toContain('No Bookings');
  });

  it.each([
    ['a review', reviewed, 'Rate experience', 'Book again'],
    ['a cancellation', cancelled, 'COMPLETED', 'CANCELLED'],
  ])('know of %s before they are read again', async (_, news, before, after) => {
    signIn('asha');
    const { settle, answer, text } = await open();
    await answer(asked[0], 'a');
    news.set('another');
    await settle();
    expect(text()).toContain(before);
    news.set('a');
    await settle();
    expect(text()).not.toContain(before);
    expect(text()).toContain(after);
  });
});
