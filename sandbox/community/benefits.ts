import type { CommunityBenefit } from '../../src/app/community/community-benefit.model';
import { scene } from '../pictures/pictures';

// prettier-ignore
const ROWS: [companyName: string, sector: string, offer: string, description: string][] = [
  ['Paper Boat Press', 'Printing', '25% off on business cards', 'Cards, posters and zines on good paper, printed around the corner and delivered to your desk.'],
  ['Tiffin Labs', 'Food', 'First lunch for free', 'A home-cooked lunch that finds you wherever you work.'],
  ['Ledger & Leaf', 'Accounting', 'Three months of bookkeeping for one', 'People who like numbers, for people who do not.'],
  ['Cloud Cupboard', 'Software', '500 GB for a year', 'Storage for teams, kept in the country.'],
  ['Gully Cycles', 'Travel', '100 minutes on the house', 'Bikes at every metro station.'],
  ['Sit Right', 'Health', '20% off on physiotherapy', 'Your back will write you a thank-you note.'],
  ['Inkwell Legal', 'Law', 'A free first talk', 'Contracts in words that you understand.'],
  ['Monsoon Mobile', 'Telecom', 'Double data for six months', 'Plans for people who work from everywhere.'],
  ['Banyan Bank', 'Finance', 'An account without fees', 'For freelancers and young companies.'],
  ['Kiln & Co.', 'Crafts', 'Pottery for two', 'An evening without a screen.'],
  ['Night Owl Movers', 'Moving', '15% off on office moves', 'You leave on Friday and arrive on Monday.'],
  ['Shuttle Stop', 'Travel', 'Ten rides for eight', 'Shared rides between the tech parks.'],
];

/** The last partner has nothing to offer yet. The one before it redeems its offer on a page of the app. */
export const BENEFITS: CommunityBenefit[] = ROWS.map(
  ([companyName, sector, title, description], i) => {
    const slug = companyName
      .toLowerCase()
      .replaceAll(/[^a-z]+/g, '-')
      .replace(/-$/, '');
    return {
      _id: `benefit-${i + 1}`,
      slug,
      companyName,
      sector,
      description,
      image: { url: scene('cafe', slug) },
      ...(i < ROWS.length - 1 && {
        offers: [{ title, description: 'For every member of Ovra.' }],
        redeemSteps: [
          'Tap “Done” to open the partner’s page.',
          'Enter your phone number.',
          'Enjoy.',
        ],
        ...(i < ROWS.length - 2
          ? { ctaUrl: `https://example.com/${slug}` }
          : { ctaPage: { page: 'SupportPage' } }),
      }),
    };
  },
);
