import { describe, expect, it } from 'vitest';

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

describe("today's status", () => {
  const today = new Date(2026, 11, 21, 23, 30);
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
  ])('closed for now: %s, with %o', (isClosed, fields, text) => {
    expect(todaysStatus(workspaceRecord(fields), isClosed, today)).toBe(text);
  });
});

it.each([
  ['Closed', new Date(2026, 5, 5, 18), 'Closed <strong>today</strong>.'],
  ['Sold Out', new Date(2026, 5, 5, 18), 'Unavailable <strong>today</strong>.'],
  ['Closed', new Date(2026, 5, 8), 'Closed on <strong>Monday</strong>.'],
  ['Sold Out', new Date(2026, 5, 22), 'Sold Out on <strong>22nd, Jun</strong>.'],
])('a day that was asked for and is %s reads "%s" → %s', (reason, date, text) => {
  const now = new Date(2026, 5, 5, 9);
  expect(unavailableNote(reason, date.toISOString(), now)).toBe(text);
  expect(unavailableNote(reason, undefined, now)).toBeNull();
});
