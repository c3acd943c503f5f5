import { ProductType } from '../../core/constants/product-type';
import type { CorporateUser } from './team.model';
import { usageLimitsOf } from './usage-limits';

it.each<[CorporateUser['group'], string, string, string, string]>([
  [
    { productsAllowed: [ProductType.INDIVIDUAL], daysAllowed: [0], creditsPerVisit: 300 },
    '1 type of workspace: Desks',
    '1 day: Sunday',
    '300',
    '"1 day" if the team may book on one day',
  ],
  [
    {
      productsAllowed: [
        ProductType.INDIVIDUAL,
        'PHONE_BOOTH' as ProductType,
        ProductType.MEETING_ROOM,
      ],
      daysAllowed: ['1', 2],
      creditsPerVisit: null,
    },
    '2 types of workspaces: Desks, Meeting Rooms',
    '2 days: Monday, Tuesday',
    '0',
    'only types of workspaces the app knows',
  ],
  [null, '0 types of workspaces: ', '0 day: ', '0', '0 for each limit that is missing'],
])('the team plan shows $4', (group, products, days, credits) => {
  const limits = usageLimitsOf({ corporate: { _id: 'c', name: 'Fernwood' }, group });
  const labels = limits.products.map(({ label }) => label).join(', ');
  expect(`${limits.productsCount}: ${labels}`).toBe(products);
  expect(`${limits.totalDaysAllowed}: ${limits.daysAllowed}`).toBe(days);
  expect(String(limits.creditsPerVisit)).toBe(credits);
});
