import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import type { SelectedLocation } from '../core/location/location.model';
import { parseDistance } from './distance';
import { workspaceRecord } from './workspace.testing';
import {
  getListingLocalityInfo,
  getMeetingRoomSeaterLabel,
  getTimingString,
  isTavloWorkspaceLive,
  parseConnectivityDetails,
  parseFeedTavloWorkspaceCardData,
  parseFoodAndBeverageOffer,
} from './workspaces-parser';

it.each([
  [undefined, null],
  [0, null],
  [12.4, '12 mtrs away'],
  [999.6, '1000 mtrs away'],
  [1001, '1 kms away'],
  [1005, '1.01 kms away'],
  [1234, '1.23 kms away'],
  [1500, '1.5 kms away'],
])('for a distance of %s metres, parseDistance returns %j', (metres, text) => {
  expect(parseDistance(metres)).toBe(text);
});

describe.each(['Asia/Kolkata', 'America/New_York', 'Pacific/Auckland'])(
  'the opening hours of a workspace, on a phone in %s',
  (zone) => {
    beforeEach(() => vi.stubEnv('TZ', zone));
    afterEach(() => vi.unstubAllEnvs());

    const monday = (time: string) => `2026-12-21T${time}+05:30`;
    const workspace = workspaceRecord({
      tavloworkspace: {
        workHours: { 1: { startTime: 570, endTime: 1110 } },
        timings: 'Mon to Fri, 09:30 to 18:30',
      },
    });

    it.each([
      ['00:05', 'Open Today'],
      ['09:29', 'Open Today'],
      ['09:30', 'Open now'],
      ['18:30', 'Closed now'],
      ['23:55', 'Closed now'],
    ])(
      'say "$1" at $0 in India when the workspace is open from 09:30 to 18:30',
      (now, timingStatus) => {
        expect(getTimingString(workspace, monday('12:00'), monday(now))).toEqual({
          timingStatus,
          timingValue: '09:30 to 18:30',
        });
      },
    );

    it('say "Mon to Fri, 09:30 to 18:30" when the member has selected tomorrow or no day', () => {
      const usual = { timingStatus: '', timingValue: 'Mon to Fri, 09:30 to 18:30' };
      const tomorrow = '2026-12-22T00:05+05:30';
      expect(getTimingString(workspace, tomorrow, monday('23:55'))).toEqual(usual);
      expect(getTimingString(workspace, undefined, monday('12:00'))).toEqual(usual);
    });

    it('are empty when the workspace has no opening hours today', () => {
      const sunday = '2026-12-20T12:00+05:30';
      expect(getTimingString(workspace, sunday, sunday)).toEqual({
        timingStatus: '',
        timingValue: '',
      });
    });
  },
);

it('writes "4, 6, 10 Seater Meeting Rooms" for rooms with 10, 4 and 6 seats', () => {
  const rooms = [{ capacity: 10 }, { capacity: 4 }, { capacity: 6 }];
  expect(getMeetingRoomSeaterLabel(rooms)).toBe('4, 6, 10 Seater Meeting Rooms');
  expect(getMeetingRoomSeaterLabel(rooms.slice(1, 2))).toBe('4 Seater Meeting Room');
  expect(rooms[0]).toEqual({ capacity: 10 });
});

it('puts the food menu last in the list of food and drink offers', () => {
  const { offers, isCoworkingMenuAvailable } = parseFoodAndBeverageOffer({
    menu: 'Lunch',
    'Free Beverages': 'Tea',
    Cake: 'On Fridays',
  });
  expect(offers.map(({ key }) => key)).toEqual(['Free Beverages', 'Cake', 'menu']);
  expect(isCoworkingMenuAvailable).toBe(true);
});

it('a desk card uses the space type of the workspace if the desk data contain no space type', () => {
  const workHours = { 1: { startTime: 570, endTime: 1110 } };
  const card = parseFeedTavloWorkspaceCardData(
    workspaceRecord({ spaceType: 'workcafe', tavloworkspace: { workHours } }),
  );
  expect(card).toMatchObject({ spaceType: 'workcafe', spaceImages: [], workHours });
});

it('returns the first metro station and the number of other stations', () => {
  const stations = ['Silk Board', 'HSR Layout', 'Jayanagar'].map((station) => ({ station }));
  expect(parseConnectivityDetails({ connectivityDetails: stations })).toEqual({
    metro: { station: 'Silk Board' },
    moreStationCount: 2,
  });
  expect(parseConnectivityDetails(undefined)).toEqual({ metro: null, moreStationCount: null });
});

it('writes three localities of a city as "Pune, Baner + 2 location(s)"', () => {
  const city = { _id: 'c', slug: 'pune', name: 'Pune' };
  const locality = (name: string): SelectedLocation => ({ _id: name, slug: name, name, city });
  expect(getListingLocalityInfo([])).toBe('');
  expect(getListingLocalityInfo([city])).toBe('Pune');
  expect(getListingLocalityInfo(['Baner', 'Aundh', 'Kothrud'].map(locality))).toBe(
    'Pune, Baner + 2 location(s)',
  );
});

it('a workspace does not count as live while it is temporarily closed', () => {
  const live = workspaceRecord({ status: 'LIVE' });
  expect(isTavloWorkspaceLive(live)).toBe(true);
  expect(isTavloWorkspaceLive({ ...live, tavloworkspace: { blockReserve: true } })).toBe(false);
});
