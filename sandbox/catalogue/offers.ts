import type { WorkspaceOffer } from '../../src/app/catalogue/workspace.model';
import type { Space } from './space.model';

const say = (bold: string, text: string): WorkspaceOffer => ({
  content: [
    { type: 'BOLD', data: { text: bold } },
    { type: 'TEXT', data: { text } },
  ],
});

export function offersOf(space: Space): WorkspaceOffer[] {
  const saved = Math.round((1 - space.price / space.rackPrice) * 100);
  return [
    ...(saved ? [say(`${saved}% off `, 'on every desk this month')] : []),
    ...(space.traits.includes('free-trial') ? [say('Free trial ', 'for your first day')] : []),
    ...(space.kind === 'workcafe' ? [say('10% off ', 'on food and drinks for members')] : []),
  ];
}

export function roomOffersOf({ rooms }: Space): WorkspaceOffer[] {
  const isCheaper = rooms.some(
    ({ pricePerHour, rackPricePerHour }) => pricePerHour < rackPricePerHour,
  );
  return isCheaper ? [say('20% off ', 'on small rooms')] : [];
}

export function foodOffersOf({ kind }: Space): Record<string, string> {
  return kind === 'workcafe'
    ? {
        menu: 'Coworking menu',
        'Free Beverages': 'One hot drink with every booking',
        'Discount & Cashback': '10% off on food',
      }
    : {};
}
