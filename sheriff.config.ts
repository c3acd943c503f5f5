import type { SheriffConfig } from '@softarc/sheriff-core';

/** The folders of `src/app` by floor, top floor first. Each may only import from lower floors and `src/settings`. */
const FLOORS = [
  ['shell'],
  ['home', 'account', 'support', 'community', 'referral-team'],
  ['desk-booking', 'meeting-room-booking', 'bookings'],
  ['workspace-details'],
  ['reviews'],
  ['reservations', 'wallet'],
  ['listings', 'checkout'],
  ['catalogue', 'sign-in'],
  ['ui'],
  ['core'],
];

const below = (floor: number) => FLOORS.slice(floor + 1).flat();

export const config: SheriffConfig = {
  entryFile: 'src/main.ts',
  enableBarrelLess: true,
  modules: {
    'src/settings': ['settings'],
    ...Object.fromEntries(FLOORS.flat().map((folder) => [`src/app/${folder}`, [folder]])),
  },
  depRules: {
    root: 'shell',
    settings: [],
    ...Object.fromEntries(
      FLOORS.flatMap((folders, floor) =>
        folders.map((folder) => [folder, [folder, ...below(floor), 'settings']]),
      ),
    ),
  },
};
