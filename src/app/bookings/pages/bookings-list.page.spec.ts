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

  it('show no desks after the member has unticked "Desk", even if an older request then returns a desk', async () => {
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

  it('appear in "Upcoming" even if the member looks at "Others" while "Upcoming" is loading', async () => {
    signIn('asha');
    const { tap, answer, shown } = await open();
    await tap('Others');
    await tap('Upcoming');
    await answer(asked[0], 'upcoming');
    expect(shown()).toEqual(['upcoming']);
  });

  it('show the loaded desks and "Retry" if the connection fails after the member has unticked "Meeting Room"', async () => {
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

  it('appear again when the member unticks "Desk" and ticks it again, even if the connection is lost', async () => {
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

  it('show the loaded desks if the connection fails after the member has ticked "Meeting Room"', async () => {
    signIn('asha');
    const { tap, answer, settle, shown } = await open();
    await tap('Meeting Room');
    await answer(asked[1], 'desk');
    await tap('Meeting Room');
    asked[2]?.answer.error({ status: 0 });
    await settle();
    expect(shown()).toEqual(['desk']);
  });

  it('stay on the screen if the connection is lost after the member has changed a booking', async () => {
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

  it('load again only once when the member returns to the page after several bookings have changed', async () => {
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
    ['the server pushes a change', () => pushed],
    ['the connection to the server is back', () => reconnected],
  ])('load again in both tabs when %s', async (_, source) => {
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
      'a change on the server',
      () => {
        pushed.next({});
      },
    ],
    ['midnight', () => vi.setSystemTime(Date.now() + 24 * 60 * 60 * 1000)],
  ])('stay visible while the list loads again after %s', async (_, happen) => {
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
  });

  it('change "Tomorrow" to "Today" when the phone wakes up the next day, without waiting for the server', async () => {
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

  it('do not load again when the app sets the same account type again', async () => {
    signIn('asha');
    const users = TestBed.inject(UserService);
    users.setDefaultAccount('INDIVIDUAL');
    const { settle, answer } = await open();
    await answer(asked[0], 'a');
    users.setDefaultAccount('INDIVIDUAL');
    await settle();
    expect(asked).toHaveLength(1);
  });

  it('disappear after a sign-out, and load again in "Upcoming" after the next sign-in', async () => {
    signIn('asha');
    const { settle, tap, answer, shown } = await open();
    await answer(asked[0], 'a');
    await tap('Others');
    await answer(asked[1], 'b');
    expect(shown()).toHaveLength(1);
    const users = TestBed.inject(UserService);
    users.setIsAnonymous(true);
    users.setUser(null);
    await settle();
    expect(shown()).toEqual([]);
    signIn('kabir');
    await settle();
    expect(shown(), 'bookings of the previous member').toEqual([]);
    expect(asked.slice(2)).toMatchObject([{ tab: 'UPCOMING', pageNo: 1 }]);
  });

  it('show a general error message if the server refuses the list without a reason', async () => {
    signIn('asha');
    const { settle, text } = await open();
    asked[0]?.answer.next({ success: false });
    await settle();
    expect(text()).toContain('Something went wrong while fetching bookings');
  });

  it('show "No Bookings" if the server\'s answer contains no list', async () => {
    signIn('asha');
    const { settle, text } = await open();
    asked[0]?.answer.next({ success: true, data: { paginationParam: { count: 0 } } });
    await settle();
    expect(text()).toContain('No Bookings');
  });

  it.each([
    ['hide "Rate experience" right after a review', reviewed, 'Rate experience', 'Book again'],
    ['show "CANCELLED" right after a cancellation', cancelled, 'COMPLETED', 'CANCELLED'],
  ])('%s, without loading again', async (_, news, before, after) => {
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
