import type { StructuredContentNode } from '../../src/app/ui/structured-content/structured-content.model';
import { icon, scene } from '../pictures/pictures';
import { BASE_PRICE_PER_CREDIT } from '../wallet/payment';

const text = (content: string): StructuredContentNode => ({
  type: 'TEXT',
  data: { text: content },
});
const heading = (content: string): StructuredContentNode => ({
  type: 'HEADING',
  data: { text: content },
});
const paragraph = (...children: StructuredContentNode[]): StructuredContentNode => ({
  type: 'PARAGRAPH',
  data: { children },
});
const bold = (content: string): StructuredContentNode => ({
  type: 'BOLD',
  data: { text: content },
});
const list = (style: 'ORDERED' | 'UNORDERED', ...items: string[]): StructuredContentNode => ({
  type: 'LIST',
  data: { style, items: items.map(text) },
});

const point = (name: string, title: string, line: string): object => ({
  image: { url: icon(name, '4B4EBB') },
  title,
  texts: [line],
});

/** The same as `point`, for screens that read `heading` instead of `title`. */
const feature = (name: string, title: string, line: string): object => ({
  image: { url: icon(name, '4B4EBB'), alt: '' },
  heading: title,
  texts: [line],
});

/** Texts that the app loads from the server. Each has the structure that its screen expects. */
export const TEMPLATES: Record<string, unknown[] | undefined> = {
  pricing_how_it_works: [
    paragraph(
      text('Credits are the money of Ovra. '),
      bold(`1 credit is worth ₹${BASE_PRICE_PER_CREDIT}.`),
    ),
    paragraph(text('Every workspace names its price for a day or an hour in credits.')),
    paragraph(text('Buy credits once and book in one tap, in every city.')),
    {
      type: 'IMAGE',
      data: { src: scene('cafe', 'credits'), alt: 'A table by the window', height: 160 },
    },
    heading('Good to know'),
    list(
      'UNORDERED',
      'Credits are valid for one year.',
      'What you cancel in time comes back at once.',
    ),
    {
      type: 'LINK',
      data: { text: 'Add credits', url: '/account/wallet/tavlo', isExternal: false },
    },
  ],
  voucher_promo_tnc: [
    heading('Gift vouchers'),
    list(
      'ORDERED',
      'A voucher can be redeemed once.',
      'Its credits are valid for one year.',
      'Vouchers cannot be exchanged for money.',
    ),
  ],
  referral_steps: [
    {
      header: { title: 'How it works', texts: ['Three steps to a better week.'] },
      dataList: [
        { heading: 'Invite', texts: ['Share your code with a friend.'] },
        { heading: 'They book', texts: ['Your friend saves ₹200 on the first booking.'] },
        { heading: 'You earn', texts: ['You get 250 credits after their first visit.'] },
      ],
      additionalInfo: { texts: ['Up to 5,000 credits a year.'] },
    },
  ],
  referral_faqs: [
    {
      header: { title: 'Questions and answers', texts: [] },
      dataList: [
        { title: 'When do I get my credits?', texts: ['One day after your friend’s first visit.'] },
        {
          title: 'How many friends can I invite?',
          texts: ['As many as you like.', 'Rewards end at 5,000 credits a year.'],
        },
        {
          title: 'Can my friend use another coupon too?',
          texts: ['No, one offer for each booking.'],
        },
      ],
    },
  ],
  welcome_to_tavlo: [
    {
      header: {
        image: { url: scene('hall', 'welcome') },
        title: 'Desks and rooms for you',
        texts: ['Pay with credits or in rupees.'],
      },
      dataList: [
        point('armchair', 'Work where you like', 'Forty places in three cities'),
        point('wallet', 'One wallet', 'Credits work everywhere'),
        point('calendar-check', 'No strings', 'Book for a day, cancel until the day before'),
      ],
    },
  ],
  welcome_to_team_tavlo: [
    {
      header: {
        image: { url: scene('meeting-room', 'welcome-team') },
        title: 'A place for your whole team',
        texts: ['Your company pays, you pick the place.'],
      },
    },
    {
      header: { title: 'Made for teams' },
      dataList: [
        point('users', 'Sit together', 'Book desks for your colleagues in one go'),
        point('chart-column', 'One bill', 'Your admin sees all visits'),
        point('shield-check', 'Clear rules', 'Places and budgets as your company wants them'),
      ],
    },
  ],
  subscription_whatsincluded: [
    {
      header: { title: 'What is included', texts: [] },
      dataList: [
        feature('armchair', 'Desks', 'At coworking spaces in every city'),
        feature('presentation', 'Meeting rooms', 'Up to ten seats'),
        feature('coffee', 'Tea and coffee', 'On the house'),
      ],
    },
  ],
  subscription_howitworks: [
    {
      header: { title: 'How it works', texts: [] },
      dataList: [
        { heading: 'Join', texts: ['With the code from your admin'] },
        { heading: 'Choose', texts: ['A workspace near you'] },
        { heading: 'Walk in', texts: ['With the visit code from the app'] },
      ],
    },
  ],
};
