import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import { bannerOf, todaysStatus, unavailableNote } from './workspace-card-texts';

describe('the strip over the photos of a desk card', () => {
  const workspace = workspaceRecord({
    promotionalOffers: [{ title: 'Monsoon', description: '10% off' }],
  });
  const tags = { offer: [{ content: [] }] };
  const addInfo = { infoText: { label: 'You were here twice' } };

  it.each([
    ['its own offers', undefined, undefined, null, 'OFFERS'],
    ['a note on the member, over offers', tags, addInfo, null, 'USAGE_INFO'],
    ["today's status, over all else", tags, addInfo, 'Closed', 'STATUS_CARD'],
  ])('shows %s', (_what, offers, info, status, type) => {
    expect(bannerOf({ workspace, addInfo: info }, offers, status)?.type).toBe(type);
  });

  it('prefers offers of the product to those of the place', () => {
    expect(bannerOf({ workspace }, tags, null)).toEqual({ type: 'OFFERS', offers: tags.offer });
    expect(bannerOf({ workspace }, undefined, null)).toMatchObject({
      offers: [{ content: [{ data: { text: 'Monsoon 10% off' } }] }],
    });
    expect(bannerOf({ workspace: workspaceRecord() }, { offer: [] }, null)).toBeNull();
  });
});

describe.each(['Asia/Kolkata', 'America/New_York', 'Pacific/Auckland'])('in %s', (zone) => {
  beforeEach(() => vi.stubEnv('TZ', zone));
  afterEach(() => vi.unstubAllEnvs());

  const lateOnMonday = '2026-12-21T23:30+05:30';
  const closedToday = { unavailable: { '21-12-2026': 'Sold <Out>' } };
  const otherHours = { unavailableTimeSlot: { '21-12-2026': { startTime: 570, endTime: 1080 } } };
  const nextAvailableDate = '4 Jan';

  it.each([
    [true, closedToday, 'Space is temporary closed'],
    [true, { nextAvailableDate }, 'Temporary closed, next available on 4 Jan'],
    [
      false,
      { ...closedToday, ...otherHours },
      'Space is <strong>Sold &#60;Out&#62;</strong> today',
    ],
    [
      false,
      { ...closedToday, nextAvailableDate },
      'Space is <strong>Sold &#60;Out&#62;</strong> today, next available on <strong>4 Jan</strong>',
    ],
    [false, otherHours, 'Modified work hours today are <strong>09:30 to 18:00</strong>'],
    [false, { unavailable: { '22-12-2026': 'Closed' } }, null],
  ])('today’s status, closed for now: %s, with %o', (isClosed, fields, text) => {
    expect(todaysStatus(workspaceRecord(fields), isClosed, lateOnMonday)).toBe(text);
  });

  it.each([
    ['Closed', '2026-06-05T18:00+05:30', 'Closed <strong>today</strong>.'],
    ['Sold Out', '2026-06-05T18:00+05:30', 'Unavailable <strong>today</strong>.'],
    ['Closed', '2026-06-08T00:00+05:30', 'Closed on <strong>Monday</strong>.'],
    ['Sold Out', '2026-06-22T00:00+05:30', 'Sold Out on <strong>22nd, Jun</strong>.'],
  ])('a day that was asked for and is %s reads "%s" → %s', (reason, date, text) => {
    const now = '2026-06-05T09:00+05:30';
    expect(unavailableNote(reason, date, now)).toBe(text);
    expect(unavailableNote(reason, undefined, now)).toBeNull();
  });
});
