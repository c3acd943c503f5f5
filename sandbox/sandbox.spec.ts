import './time/test-clock';

import { beforeEach, describe, expect, it } from 'vitest';

import { forgetAll } from './http/memory';
import { createServer } from './server';
import { addDays, dateText, dayOf, today } from './time/days';

const ACCEPT = 'application/vnd.ovra.v2+json';
const ASHA = 'member~asha.rao~test';
const KABIR = 'member~kabir.mehta~test';
const SPACE = 'ws-lamplight-works-pearl-heights-gachibowli';

const server = createServer();

/** All fields that these tests read. Each reply has some of them. */
interface Data {
  _id: string;
  wallet: { balance: number };
  deskPrebooking: { _id: string };
  calendar: { date: string; status: string }[];
  pricing: { netAmount: number };
  reservations: { _id: string }[];
  bookings: { reservation: { _id: string } }[];
  transactionId: string;
  razorpayOrderId: string;
  batchId?: string;
  locations: object[];
  unavailableWorkspaces: object[];
  workspace: {
    meetingroominventories: { _id: string; availability: { unavailableSlots: object[] } }[];
  };
}

interface Answer {
  status: number;
  success: boolean;
  data: Data;
  errors?: { errorCode: string; addInfo?: { retry?: { nextAvailableDate?: string } } }[];
}

async function ask(method: string, path: string, body?: unknown, token = ASHA): Promise<Answer> {
  const reply = await server.request(path, {
    method,
    headers: {
      Accept: ACCEPT,
      'Content-Type': 'application/json',
      ...(token && { Authorization: `Bearer ${token}` }),
    },
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  return { ...((await reply.json()) as Answer), status: reply.status };
}

const balance = async (): Promise<number> =>
  (await ask('GET', '/wallet/app/v2')).data.wallet.balance;

/** Returns the days with a free desk at the workspace, starting four days from today. */
async function freeDates(): Promise<string[]> {
  const { data } = await ask('POST', '/reservations/desk/app/v2/prebook/', prebook([]));
  const calendar = await ask(
    'GET',
    `/reservations/desk/app/v2/prebook/${data.deskPrebooking._id}/calendar`,
  );
  return calendar.data.calendar
    .filter(({ date, status }) => status === 'Available' && dayOf(date) > addDays(today(), 3))
    .map(({ date }) => date);
}

const prebook = (dates: string[], guests: object[] = []): object => ({
  workspaceId: SPACE,
  dates,
  members: [{ type: 'SELF' }, ...guests],
});

beforeEach(forgetAll);

describe('a desk booking', () => {
  it('is paid with credits, which the member gets back after cancelling', async () => {
    const before = await balance();
    const [date = ''] = await freeDates();
    const { data } = await ask('POST', '/reservations/desk/app/v2/prebook/', prebook([date]));
    const path = `/reservations/desk/app/v2/prebook/${data.deskPrebooking._id}`;

    const confirmed = await ask('PUT', `${path}/confirm`, {});
    expect(confirmed).toMatchObject({ success: true });
    expect(await balance()).toBe(before - data.pricing.netAmount);

    const upcoming = { status: 'UPCOMING', products: ['INDIVIDUAL'], pageNo: 1, pageLimit: 10 };
    const list = await ask('POST', '/users/app/v2/bookings/list/', upcoming);
    const { _id } = confirmed.data.reservations[0]!;
    expect(list.data.bookings.map(({ reservation }) => reservation)).toContainEqual(
      expect.objectContaining({ _id, status: 'BOOKED', reservationDate: date }),
    );

    const request = { reservations: [{ _id, type: 'SELF' }] };
    expect(await ask('PUT', '/reservations/app/v2/cancel', request)).toMatchObject({
      success: true,
    });
    expect(await balance()).toBe(before);
    expect((await ask('PUT', '/reservations/app/v2/cancel', request)).errors?.[0]?.errorCode).toBe(
      'BOOKING_ALREADY_CANCELLED',
    );
  });

  it('returns exactly the paid credits if the member cancels each day and each guest separately', async () => {
    const before = await balance();
    const dates = (await freeDates()).slice(0, 3);
    const wish = prebook(dates, [{ type: 'USER_GUEST', name: 'Ravi Menon' }]);
    const { data } = await ask('POST', '/reservations/desk/app/v2/prebook/', wish);
    const path = `/reservations/desk/app/v2/prebook/${data.deskPrebooking._id}`;
    await ask('PUT', `${path}/campaign-promo`, { code: 'DAILY10' });
    const { reservations } = (await ask('PUT', `${path}/confirm`, {})).data;
    // Make sure that the discounted price cannot be divided evenly by three days and two people.
    expect((before - (await balance())) % 6).not.toBe(0);

    for (const { _id } of reservations) {
      await ask('PUT', '/reservations/app/v2/cancel', { reservations: [{ _id }] });
    }
    expect(await balance()).toBe(before);
  });

  it('cannot be opened by another member', async () => {
    const upcoming = { status: 'UPCOMING', products: ['INDIVIDUAL'], pageNo: 1, pageLimit: 10 };
    const { bookings } = (await ask('POST', '/users/app/v2/bookings/list/', upcoming)).data;
    const path = `/reservations/desk/app/v2/${bookings[0]!.reservation._id}`;
    expect(await ask('GET', path)).toMatchObject({ success: true });
    expect(await ask('GET', path, undefined, KABIR)).toMatchObject({ success: false });
  });

  it('is refused if the member has already booked a desk for the same day', async () => {
    const [date = ''] = await freeDates();
    const first = await ask('POST', '/reservations/desk/app/v2/prebook/', prebook([date]));
    await ask(
      'PUT',
      `/reservations/desk/app/v2/prebook/${first.data.deskPrebooking._id}/confirm`,
      {},
    );

    const second = await ask('POST', '/reservations/desk/app/v2/prebook/', prebook([date]));
    expect(second).toMatchObject({ success: false, data: { deskPrebooking: { dates: [date] } } });
    expect(second.errors?.[0]?.errorCode).toBe('USER_ACCOUNT');
    expect(second.errors?.[0]?.addInfo?.retry?.nextAvailableDate).toBeTruthy();
  });

  it('is confirmed by a payment in rupees, but not by a payment for another order', async () => {
    const [date = ''] = await freeDates();
    const { data } = await ask('POST', '/reservations/desk/app/v2/prebook/', prebook([date]));
    const id = data.deskPrebooking._id;
    const cart = await ask('POST', '/order/app/cart/create', {
      items: [{ _id: id, entityType: 'DESK_PREBOOKING', quantity: 1 }],
    });
    const started = await ask('POST', `/order/app/transaction/${cart.data._id}/initiate`, {});
    const { transactionId, razorpayOrderId: pgOrderId } = started.data;

    const forged = { transactionId, pgOrderId: 'order_other', pgPaymentId: 'p', pgSignature: 's' };
    expect(await ask('POST', '/order/app/transaction/complete', forged)).toMatchObject({
      success: false,
    });
    const paid = { ...forged, pgOrderId };
    expect(await ask('POST', '/order/app/transaction/complete', paid)).toMatchObject({
      success: true,
    });

    const status = await ask('GET', `/reservations/desk/app/v2/prebook/${id}/status`);
    expect(status.data.batchId).toBeTruthy();
  });
});

it('a day in the sandbox begins at midnight in India', () => {
  expect(dateText('2026-12-21')).toBe('2026-12-20T18:30:00.000Z');
});

describe('a meeting room', () => {
  const ROOMS = '/reservations/meeting-room/app/v2';

  it('stays reserved for the member who is about to pay, and is unavailable for others', async () => {
    const date = dateText(addDays(today(), 1));
    const path = `${ROOMS}/room-list/ws-orbit-desk-club-lakeside-one-bellandur/6?date=${date}`;
    const slot = { startTimeInMinutes: 900, endTimeInMinutes: 960 };
    const { workspace } = (await ask('GET', path)).data;
    const inventoryId = workspace.meetingroominventories[0]?._id;
    const initiate = (token: string) =>
      ask('POST', `${ROOMS}/initiate`, { details: { inventoryId, date, slot } }, token);

    expect(await initiate(ASHA)).toMatchObject({ success: true });
    expect(await initiate(KABIR)).toMatchObject({ success: false });
    expect(await initiate(ASHA)).toMatchObject({ success: true });
    const seen = async (token: string) =>
      (await ask('GET', path, undefined, token)).data.workspace.meetingroominventories[0]
        ?.availability.unavailableSlots;
    expect(await seen(KABIR)).toContainEqual(slot);
    expect(await seen(ASHA)).not.toContainEqual(slot);
  });
});

describe('a search for workspaces', () => {
  it('returns the searched locality and a separate list of sold-out workspaces', async () => {
    const selectedFilters = {
      CITY: 'bengaluru',
      LOCALITIES: ['place-indiranagar'],
      BOOKING_DATE: dateText(today()),
    };
    const { data } = await ask('POST', '/workspace/app/v2/tavlo/list-slug', { selectedFilters });
    expect(data.locations).toMatchObject([
      { googlePlaceId: 'place-indiranagar', city: { slug: 'bengaluru' } },
    ]);
    expect(data.unavailableWorkspaces[0]).toMatchObject({ unavailableReason: 'Sold Out' });
  });
});

describe('a call for the wallet', () => {
  it.each([
    ['the token of a guest', 'guest~1', 403],
    ['an unknown token', 'nonsense', 401],
    ['no token', '', 401],
  ])('is refused with status $2 if the caller has $0', async (_who, token, status) => {
    expect((await ask('GET', '/wallet/app/v2', undefined, token)).status).toBe(status);
  });
});

it('the sandbox sends the requested data, even if a test delays the answer', async () => {
  const late = { path: '/wallet/app/v2', afterWork: true, delay: 1 };
  await ask('POST', '/__sandbox/next', late);
  expect(await balance()).toBeGreaterThan(0);
});

describe('dayOf()', () => {
  // A date picker sends the local midnight of 25 December as one of these times.
  it.each([
    ['India', '2026-12-24T18:30:00.000Z'],
    ['London', '2026-12-25T00:00:00.000Z'],
    ['New York', '2026-12-25T05:00:00.000Z'],
  ])('returns 25 December for the time when 25 December begins in %s', (_place, text) => {
    expect(dayOf(text)).toBe('2026-12-25');
  });
});
