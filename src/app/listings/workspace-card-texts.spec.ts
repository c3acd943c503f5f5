import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import { bannerOf, todaysStatus, unavailableNote } from './workspace-card-texts';

describe('the banner on the photos of a workspace card', () => {
  const workspace = workspaceRecord({
    promotionalOffers: [{ title: 'Monsoon', description: '10% off' }],
  });
  const tags = { offer: [{ content: [] }] };
  const addInfo = { infoText: { label: 'You were here twice' } };

  it.each([
    ['offers if the card has no status and no note', undefined, undefined, null, 'OFFERS'],
    ["a note about the member's visits instead of offers", tags, addInfo, null, 'USAGE_INFO'],
    ['the status "Closed" instead of a note or offers', tags, addInfo, 'Closed', 'STATUS_CARD'],
  ])('shows %s', (_what, offers, info, status, type) => {
    expect(bannerOf({ workspace, addInfo: info }, offers, status)?.type).toBe(type);
  });

  it('shows the `promotionalOffers` of the workspace if its `tags` contain no offers', () => {
    expect(bannerOf({ workspace }, tags, null)).toEqual({ type: 'OFFERS', offers: tags.offer });
    expect(bannerOf({ workspace }, undefined, null)).toMatchObject({
      offers: [{ content: [{ data: { text: 'Monsoon 10% off' } }] }],
    });
    expect(bannerOf({ workspace: workspaceRecord() }, { offer: [] }, null)).toBeNull();
  });
});

describe.each(['Asia/Kolkata', 'America/New_York', 'Pacific/Auckland'])(
  'the texts of a workspace card, on a phone in %s',
  (zone) => {
    beforeEach(() => vi.stubEnv('TZ', zone));
    afterEach(() => vi.unstubAllEnvs());

    const lateOnMonday = '2026-12-21T23:30+05:30';
    const closedToday = { unavailable: { '21-12-2026': 'Sold <Out>' } };
    const otherHours = { unavailableTimeSlot: { '21-12-2026': { startTime: 570, endTime: 1080 } } };
    const nextAvailableDate = '4 Jan';

    it.each<[boolean, object, string | null, string, string]>([
      [
        true,
        closedToday,
        'Space is temporary closed',
        '"temporary closed"',
        'the workspace is temporarily closed',
      ],
      [
        true,
        { nextAvailableDate },
        'Temporary closed, next available on 4 Jan',
        'the next available date',
        'the end of a temporary closure is known',
      ],
      [
        false,
        { ...closedToday, ...otherHours },
        'Space is <strong>Sold &#60;Out&#62;</strong> today',
        'the reason with escaped HTML',
        'the workspace is unavailable today',
      ],
      [
        false,
        { ...closedToday, nextAvailableDate },
        'Space is <strong>Sold &#60;Out&#62;</strong> today, next available on <strong>4 Jan</strong>',
        'the reason and the next available date',
        'the workspace is sold out until 4 Jan',
      ],
      [
        false,
        otherHours,
        'Modified work hours today are <strong>09:30 to 18:00</strong>',
        "today's opening hours",
        'they differ from the usual hours',
      ],
      [
        false,
        { unavailable: { '22-12-2026': 'Closed' } },
        null,
        'null',
        'the workspace is closed only tomorrow',
      ],
    ])('todaysStatus returns $3 when $4', (isClosed, fields, text) => {
      expect(todaysStatus(workspaceRecord(fields), isClosed, lateOnMonday)).toBe(text);
    });

    it.each([
      [
        'Closed',
        '2026-06-05T18:00+05:30',
        'Closed <strong>today</strong>.',
        'Closed today',
        'closed today',
      ],
      [
        'Sold Out',
        '2026-06-05T18:00+05:30',
        'Unavailable <strong>today</strong>.',
        'Unavailable today',
        'sold out today',
      ],
      [
        'Closed',
        '2026-06-08T00:00+05:30',
        'Closed on <strong>Monday</strong>.',
        'Closed on Monday',
        'closed next Monday',
      ],
      [
        'Sold Out',
        '2026-06-22T00:00+05:30',
        'Sold Out on <strong>22nd, Jun</strong>.',
        'Sold Out on 22nd, Jun',
        'sold out on 22 June',
      ],
    ])('unavailableNote says "$3" when the workspace is $4', (reason, date, text) => {
      const now = '2026-06-05T09:00+05:30';
      expect(unavailableNote(reason, date, now)).toBe(text);
      expect(unavailableNote(reason, undefined, now)).toBeNull();
    });
  },
);
