import { expect, it } from 'vitest';

import type { ProductType } from '../core/constants/product-type';
import { getAccountMenuDetail } from './account-menu';

const REST = 'Other Office Solutions, Help & Support, Preferences, Logout';

it.each<[ProductType | null, ProductType[], boolean, string[], string, string]>([
  [
    'INDIVIDUAL',
    ['INDIVIDUAL'],
    false,
    [
      'Tavlo Pass: My Wallet, My Shortlisted Workspaces, My Guests, My Transactions',
      'Team Tavlo Pass: Explore Team Tavlo Pass',
      'Ovra Community: Community Feed, Community Benefits',
      `Other: Refer & Earn, ${REST}`,
    ],
    'a member with an individual account',
    'My Wallet',
  ],
  [
    'CORPORATE',
    ['CORPORATE', 'INDIVIDUAL'],
    true,
    [
      'Team Tavlo Pass: My Plan, My Shortlisted Workspaces, My Guests',
      'Tavlo Pass: Switch to Tavlo Pass',
      `Other: ${REST}`,
    ],
    'a team member on an iPhone',
    'My Plan',
  ],
  [
    null,
    [],
    true,
    [`Other: ${REST}`],
    'a member without an account type',
    'Other Office Solutions',
  ],
])('the account menu of $4 starts with "$5"', (account, active, isIos, menu) => {
  const sections = getAccountMenuDetail(account, active, isIos);
  expect(
    sections.map(
      ({ title, children }) => `${title}: ${children.map(({ label }) => label).join(', ')}`,
    ),
  ).toEqual(menu);
});
