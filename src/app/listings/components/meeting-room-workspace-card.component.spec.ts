/*
 * Renders the meeting room card with a fake HTTP backend, analytics and navigation, and checks
 * what it shows and where its taps lead. `show` builds a workspace with two rooms and returns the
 * rendered element. The tests then read its text or click in it, and look at the recorded
 * navigation calls or the request that was sent.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { dateKey } from '../../catalogue/work-hours';
import type { MeetingRoomInventory, Workspace } from '../../catalogue/workspace.model';
import { workspaceRecord } from '../../catalogue/workspace.testing';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { workspaceTime } from '../../core/time/workspace-time';
import { MeetingRoomWorkspaceCardComponent } from './meeting-room-workspace-card.component';

/**
 * This address already has a query and `booking` has none, so the test with a date covers both
 * ways of adding a parameter.
 */
const page = '/meeting-room/lamplight?capacity=6';
const booking = '/meeting-room/book/w1/6';

describe('the meeting room card', () => {
  const navigateForward = vi.fn();

  beforeEach(() => {
    // The mock is shared by all tests of the block, so calls from an earlier test would otherwise
    // be counted.
    navigateForward.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: AnalyticsService, useValue: { track: vi.fn() } },
        { provide: NavController, useValue: { navigateForward } },
      ],
    });
  });

  // `room` overrides fields of the first room, and `fields` those of the workspace. The input is
  // required, so it is set before the wait in which the card renders.
  async function show(
    room: Partial<MeetingRoomInventory> = {},
    fields: Partial<Workspace> = {},
    selectedDate?: string,
  ) {
    const fixture = TestBed.createComponent(MeetingRoomWorkspaceCardComponent);
    // With 12 seats in the second room, a card that read the wrong one would show a different
    // label and send a different capacity.
    const rooms = [{ capacity: 6, pricePerHour: 1250, ...room }, { capacity: 12 }];
    fixture.componentRef.setInput('config', {
      workspace: workspaceRecord({ meetingroominventories: rooms, ...fields }),
      selectedDate,
    });
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  }

  it('shows the first room of the workspace, and taps open the links that the server sends for this room', async () => {
    const element = await show({ redirectUrl: page, bookingRedirectUrl: booking });
    expect(element.textContent).toContain('6 Seater Meeting Room');
    expect(element.textContent.replace(/\s+/g, ' ')).toContain('1,250 credits/hour');
    element.querySelector<HTMLElement>('app-button button')!.click();
    expect(navigateForward.mock.calls.map(([url]) => url as string)).toEqual([booking]);
    element.querySelector<HTMLElement>('h3')!.click();
    expect(navigateForward.mock.lastCall?.[0]).toBe(page);
  });

  it('opens the booking page and the workspace page with the selected date', async () => {
    const routes = { redirectUrl: page, bookingRedirectUrl: booking };
    const element = await show(routes, {}, '2027-03-06T18:30:00Z');
    element.querySelector<HTMLElement>('app-button button')!.click();
    element.querySelector<HTMLElement>('h3')!.click();
    // The colons of the time come out as `%3A`. The booking address gets a `?`, the workspace
    // address an `&` after `capacity=6`.
    expect(navigateForward.mock.calls.map(([url]) => url as string)).toEqual([
      `${booking}?selectedDate=2027-03-06T18%3A30%3A00Z`,
      `${page}&selectedDate=2027-03-06T18%3A30%3A00Z`,
    ]);
  });

  it('sends the room size to the server when the heart is tapped', async () => {
    const element = await show();
    element.querySelector<HTMLElement>('[aria-label="Shortlist"]')!.click();
    const { request } = TestBed.inject(HttpTestingController).expectOne({ method: 'POST' });
    expect(request.body).toEqual({
      workspaceId: 'w1',
      product: 'MEETING_ROOM',
      inventoryParams: { capacity: 6 },
    });
  });

  // The states below overlap in the table, so its rows check the order of precedence: repair, sold
  // out, temporarily closed, closed today, offer.
  const repaired = { state: 'INACTIVE', subState: 'TEMP_TECH_DISRUPTION' };
  const soldOut = { dateDurationTimeStatus: { status: 'Sold Out' as const } };
  const closed = { meetingroomworkspace: { blockReserve: true } };
  // The key is built from the current date, so the closure falls on today whenever the tests run.
  const holiday = { unavailable: { [dateKey(workspaceTime())]: 'Closed' } };
  const offer = { promotionalOffers: [{ title: '20%', description: 'off' }] };

  // `$3` in the title is the fourth column, counted from 0. The test body takes just the first
  // three.
  it.each<[string, Partial<MeetingRoomInventory>, Partial<Workspace>, string]>([
    [
      'making this available for you soon',
      { ...repaired, ...soldOut },
      closed,
      'the room is under repair and sold out',
    ],
    ['sold out for this date', soldOut, closed, 'the room is sold out'],
    [
      'Space is temporary closed',
      {},
      { ...closed, ...holiday },
      'the workspace is temporarily closed',
    ],
    ['Space is Closed today', {}, { ...holiday, ...offer }, 'the workspace is closed today'],
    ['20% off', {}, offer, 'an open workspace has an offer'],
  ])('shows "%s" when $3', async (text, room, fields) => {
    const element = await show(room, fields);
    expect(element.querySelector('app-card-banner')?.textContent).toContain(text);
  });
});
