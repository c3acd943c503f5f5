import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, type ParamMap, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject, of, throwError } from 'rxjs';
import { expect, it, onTestFinished, vi } from 'vitest';

import { AnalyticsService } from '../core/analytics/analytics.service';
import type { DeskPrebookingInitiateRequest } from '../reservations/desks/desk-prebooking.model';
import { TavloReservationService } from '../reservations/desks/tavlo-reservation.service';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';
import { ChosenDays } from './chosen-days';
import BookingDatesListComponent from './pages/booking-dates-list.page';
import BookComponent from './pages/book.page';

/** Days of March 2027. */
const [TODAY, TOMORROW, NEXT_FREE, OTHER] = [1, 2, 3, 4] as const;
const dateOf = (day: number) => `2027-03-0${day}T00:00:00+05:30`;

/** Plays the server, with one prebooking. */
class Desks {
  /** The server refuses a new booking with this day, and proposes `NEXT_FREE` instead. */
  soldOut?: number;
  /** How the next change of the days fails. */
  failure?: 'refused' | 'answer lost' | 'request lost';
  isExpired = false;
  private dates: readonly string[] = [];

  initiateDeskBooking = ({ dates }: DeskPrebookingInitiateRequest) => {
    this.isExpired = false;
    this.dates = dates;
    const addInfo = { dates, retry: { nextAvailableDate: dateOf(NEXT_FREE) } };
    const errors = [{ errorCode: 'INVENTORY', addInfo }];
    const isSoldOut = this.soldOut !== undefined && dates.includes(dateOf(this.soldOut));
    return of({ ...this.summary, ...(isSoldOut && { success: false, errors }) });
  };

  getDeskPrebookingSummary = () =>
    this.isExpired ? throwError(() => ({ status: 404 })) : of(this.summary);

  getCalendar = () => {
    const days = [TODAY, TOMORROW, NEXT_FREE, OTHER];
    const calendar = days.map((day) => ({ date: dateOf(day), status: 'Available' }));
    return of({ success: true, data: { calendar, deskPrebooking: { dates: this.dates } } });
  };

  updateDeskBookingState = (_id: string, _part: string, { dates }: { dates: string[] }) => {
    const { failure } = this;
    this.failure = undefined;
    if (failure === 'refused') {
      return of({ success: false });
    }
    if (failure !== 'request lost') {
      this.dates = dates;
    }
    return failure ? throwError(() => ({ status: 0 })) : of({ success: true });
  };

  private get summary() {
    const deskPrebooking = {
      _id: 'prebooking',
      workspace: { _id: 'w1', slug: 'w1', name: 'Green Ink' },
      dates: this.dates,
      members: [{ type: 'SELF' }],
      selectedAccount: 'INDIVIDUAL',
    };
    const reservationConfig = { isMultidateReservationEnabled: true };
    return { success: true, data: { deskPrebooking, reservationConfig, pricing: {} } };
  }
}

/** Plays a member who uses the booking page and its calendar. */
class Visit {
  private calendar?: ComponentFixture<unknown>;

  private constructor(
    readonly desks: Desks,
    private readonly page: ComponentFixture<unknown>,
    private readonly query: BehaviorSubject<ParamMap>,
  ) {}

  /** Opens the booking page from a list in which the day `named` is selected. */
  static async begin(desks: Desks, named: number): Promise<Visit> {
    const paramMap = convertToParamMap({ workspaceId: 'w1', deskPrebookingId: 'any' });
    const query = new BehaviorSubject(queryNaming(named));
    const pages = {
      pop: () => visit.goBack().then(() => true),
      navigateForward: () => undefined,
    };
    const statusModal = { setAndOpen: ({ onClose }: { onClose?: () => void }) => onClose?.() };
    const route = { snapshot: { paramMap, queryParamMap: query.value }, queryParamMap: query };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: TavloReservationService, useValue: desks },
        { provide: AnalyticsService, useValue: { track: () => undefined } },
        { provide: NavController, useValue: pages },
        { provide: GenericStatusModalService, useValue: statusModal },
        { provide: ActivatedRoute, useValue: route },
      ],
    });
    vi.spyOn(TestBed.inject(Router), 'navigate').mockImplementation((_, extras) => {
      query.next(convertToParamMap(extras?.queryParams ?? {}));
      return Promise.resolve(true);
    });
    const visit = new Visit(desks, TestBed.createComponent(BookComponent), query);
    await visit.page.whenStable();
    return visit;
  }

  async tap(...days: number[]): Promise<void> {
    if (!this.calendar) {
      await tapButton(this.page, 'Select Date');
      this.calendar = TestBed.createComponent(BookingDatesListComponent);
      await this.calendar.whenStable();
    }
    for (const day of days) {
      await tapButton(this.calendar, `0${day} Mar`);
    }
  }

  async confirm(...days: number[]): Promise<void> {
    await this.tap(...days);
    await tapButton(this.calendar!, 'Confirm');
  }

  async goBack(): Promise<void> {
    this.calendar = undefined;
    for (const event of ['ionViewWillLeave', 'ionViewWillEnter']) {
      (this.page.nativeElement as HTMLElement).dispatchEvent(new CustomEvent(event));
      await this.page.whenStable();
    }
  }

  async beginAgain(): Promise<void> {
    this.desks.isExpired = true;
    await this.goBack();
    expect(this.desks.isExpired).toBe(false);
  }

  /** Starts the app again, but opens only the calendar, as a push message can do. */
  restart(): void {
    TestBed.inject(ChosenDays)['days'].clear();
  }

  async openFromList(named: number): Promise<void> {
    this.query.next(queryNaming(named));
    await this.goBack();
  }

  selectedDays(): number[] {
    return buttonsOf(this.calendar!)
      .filter((button) => button.getAttribute('aria-pressed') === 'true')
      .map(({ textContent }) => Number.parseInt(textContent.trim()));
  }
}

function queryNaming(day: number): ParamMap {
  return convertToParamMap({ selectedDates: JSON.stringify([dateOf(day)]) });
}

function buttonsOf({ nativeElement }: ComponentFixture<unknown>): HTMLButtonElement[] {
  return [...(nativeElement as HTMLElement).querySelectorAll('button')];
}

async function tapButton(page: ComponentFixture<unknown>, text: string): Promise<void> {
  const button = buttonsOf(page).find(({ textContent }) => textContent.includes(text));
  expect(button, text).toBeDefined();
  button?.click();
  // Wait for the server's answer to "Confirm", because the calendar may then close.
  await new Promise((resolve) => setTimeout(resolve));
  await page.whenStable();
}

it.each<[string, number, (visit: Visit) => Promise<void>, number[]]>([
  ['the default day (today) is deselected', TODAY, () => Promise.resolve(), [OTHER]],
  [
    'tomorrow stays selected if the member had selected tomorrow in the list of desks',
    TOMORROW,
    () => Promise.resolve(),
    [TOMORROW, OTHER],
  ],
  [
    'the default day stays selected if the member has confirmed this day',
    TODAY,
    (visit) => visit.confirm(),
    [TODAY, OTHER],
  ],
  [
    'the default day is deselected, even after a confirmation that the server has refused',
    TODAY,
    async (visit) => {
      visit.desks.failure = 'refused';
      await visit.confirm();
    },
    [OTHER],
  ],
  [
    'a confirmed day stays selected, even if the answer to the confirmation got lost',
    TODAY,
    async (visit) => {
      visit.desks.failure = 'answer lost';
      await visit.confirm(TOMORROW);
    },
    [TOMORROW, OTHER],
  ],
  [
    'the default day is deselected, even after a confirmation that never reached the server',
    TODAY,
    async (visit) => {
      visit.desks.failure = 'request lost';
      await visit.confirm(TOMORROW);
    },
    [OTHER],
  ],
  [
    'the default day is deselected, even if the member confirmed this day before opening the booking page again',
    TODAY,
    async (visit) => {
      await visit.confirm();
      await visit.openFromList(TODAY);
    },
    [OTHER],
  ],
  [
    'the default day is deselected, even if the prebooking has expired',
    TODAY,
    (visit) => visit.beginAgain(),
    [OTHER],
  ],
  [
    'a confirmed day stays selected, even if the prebooking has expired',
    TODAY,
    async (visit) => {
      await visit.confirm();
      await visit.beginAgain();
      await visit.beginAgain();
    },
    [TODAY, OTHER],
  ],
  [
    'a confirmed day stays selected, even after a restart of the app',
    TODAY,
    async (visit) => {
      await visit.confirm();
      visit.restart();
    },
    [TODAY, OTHER],
  ],
  [
    'a day is deselected if the server had proposed it instead of a sold-out day',
    NEXT_FREE,
    async (visit) => {
      await visit.confirm(TOMORROW, NEXT_FREE);
      visit.desks.soldOut = TOMORROW;
      await visit.beginAgain();
    },
    [OTHER],
  ],
])('when the member taps a new day in the calendar, %s', async (_, named, happen, selected) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(dateOf(TODAY)) });
  onTestFinished(() => void vi.useRealTimers());
  const visit = await Visit.begin(new Desks(), named);
  await happen(visit);
  await visit.tap(OTHER);
  expect(visit.selectedDays()).toEqual(selected);
});
