import { expect, it } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import { getMapViewParsedWorkspacesList } from './map-view-workspaces';

it('the card under the map shows the picture and the price of the cheapest meeting room', () => {
  const workspace = workspaceRecord({
    meetingroominventories: [500, 300, 400].map((pricePerHour) => ({
      capacity: pricePerHour / 100,
      pricePerHour,
      images: [{ url: `${pricePerHour}.jpg` }],
    })),
  });
  const [item] = getMapViewParsedWorkspacesList([workspace], undefined, 'MEETING_ROOM') ?? [];
  expect(item).toMatchObject({
    spaceImage: { url: '300.jpg' },
    seaterLabel: '3, 4, 5 Seater',
    workspaceCardPricingConfig: { pricePlan: { pricePerHour: 300 }, cta: { label: 'Book now' } },
  });
  const prices = workspace.meetingroominventories?.map(({ pricePerHour }) => pricePerHour);
  expect(prices).toEqual([300, 400, 500]);
});

it('a workspace has a card under the map even if the server sends no meeting rooms and no directions', () => {
  const workspaces = [workspaceRecord({ buildingName: 'Cedar Court' })];
  const [room] = getMapViewParsedWorkspacesList(workspaces, undefined, 'MEETING_ROOM') ?? [];
  const [desk] = getMapViewParsedWorkspacesList(workspaces, undefined, 'INDIVIDUAL') ?? [];
  expect(room).toMatchObject({ seaterLabel: '', address: 'Koramangala, Bengaluru' });
  expect(desk).toMatchObject({
    linkText: { data: { text: 'Book Desk at Lamplight - Cedar Court' } },
    primaryConnectivity: undefined,
  });
});
