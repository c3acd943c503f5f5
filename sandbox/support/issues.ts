import type { SupportIssue } from '../../src/app/support/support.model';
import { icon } from '../pictures/pictures';

export interface Issue {
  _id: string;
  title: string;
  category: { id: string; title: string };
  subcategory: string;
  answer?: string;
}

export const CATEGORIES = [
  {
    id: 'BOOKING',
    title: 'Bookings',
    description: 'Desks and meeting rooms',
    icon: icon('calendar-days', '4B4EBB'),
  },
  {
    id: 'PAYMENT',
    title: 'Payments',
    description: 'Credits, refunds and invoices',
    icon: icon('wallet', '4B4EBB'),
  },
  {
    id: 'REFERRAL',
    title: 'Referrals',
    description: 'Friends and rewards',
    icon: icon('gift', '4B4EBB'),
  },
  {
    id: 'OTHER',
    title: 'Something else',
    description: 'Everything that fits nowhere',
    icon: icon('circle-help', '4B4EBB'),
  },
];

export const SUBCATEGORIES: Record<string, { id: string; title: string; description: string }[]> = {
  BOOKING: [
    { id: 'ONGOING', title: 'Upcoming booking', description: 'Booked for today or later' },
    { id: 'PAST', title: 'Past booking', description: 'Visited, missed or cancelled' },
    { id: 'NEW', title: 'New booking', description: 'Before you book' },
  ],
  PAYMENT: [
    { id: 'PAST', title: 'Past payment', description: 'Something you have paid' },
    { id: 'NEW', title: 'New payment', description: 'Before you pay' },
  ],
};

// prettier-ignore
const ROWS: [category: string, subcategory: string, title: string, answer?: string][] = [
  ['BOOKING', 'ONGOING', 'How do I cancel?', 'Open the booking and tap “Cancel booking”. It is free until the day before.'],
  ['BOOKING', 'ONGOING', 'Where is my visit code?', 'On the booking’s card, next to the name of the workspace.'],
  ['BOOKING', 'ONGOING', 'The workspace does not let me in'],
  ['BOOKING', 'PAST', 'I was there, but it says “Not visited”'],
  ['BOOKING', 'PAST', 'I left something behind', 'Call the workspace; the number stands on its page.'],
  ['BOOKING', 'NEW', 'Can I book for a friend?', 'Yes. Add your friend as a guest when you choose the date.'],
  ['BOOKING', 'NEW', 'I cannot find a workspace near me'],
  ['PAYMENT', 'PAST', 'Where is my invoice?', 'Open the booking’s charges, or the payment in your wallet.'],
  ['PAYMENT', 'PAST', 'I was charged twice'],
  ['PAYMENT', 'NEW', 'Which cards can I use?', 'All cards, UPI and net banking.'],
  ['REFERRAL', 'NONE', 'My friend booked, but I got no credits', 'Credits come one day after the first visit.'],
  ['REFERRAL', 'NONE', 'My code does not work'],
  ['OTHER', 'NONE', 'I want to close my account'],
  ['OTHER', 'NONE', 'I have an idea'],
];

const toIssue = (
  [category, subcategory, title, answer]: (typeof ROWS)[number],
  i: number,
): Issue => ({
  _id: `issue-${i + 1}`,
  title,
  category: { id: category, title: CATEGORIES.find(({ id }) => id === category)?.title ?? '' },
  subcategory,
  ...(answer && { answer }),
});

/** The last issue is for tickets without a chosen issue. */
export const ISSUES: Issue[] = [
  ...ROWS.map(toIssue),
  {
    _id: 'generic',
    title: 'Other question',
    category: { id: 'OTHER', title: 'Something else' },
    subcategory: '',
  },
];

export function issueRecord({ _id, title, category, answer }: Issue): SupportIssue {
  return { _id, title, category: { title: category.title }, hasQnA: !!answer };
}
