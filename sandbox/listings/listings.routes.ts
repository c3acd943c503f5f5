import type { Workspace } from '../../src/app/catalogue/workspace.model';
import type { WorkspaceListPage } from '../../src/app/catalogue/workspace-replies.model';
import type { SelectedLocation } from '../../src/app/core/location/location.model';
import { spaceById } from '../catalogue/spaces';
import type { Space } from '../catalogue/space.model';
import { meetingRoomRecord } from '../catalogue/room-records';
import { recordFor, type Screen } from '../catalogue/screen-records';
import { type View, workspaceRecord } from '../catalogue/workspace-records';
import { ok } from '../http/answer';
import { area } from '../http/area';
import { memberOf, visitorOf } from '../http/gate';
import { page } from '../http/paging';
import { CITIES } from '../places/cities';
import { LOCALITIES } from '../places/localities';
import type { Coordinates } from '../places/place.model';
import { cityLocation, localityLocation } from '../places/place-records';
import { crowded } from './crowd';
import { filtersFor } from './filter-table';
import { roomsAtTime } from './room-times';
import { isOpen, type SelectedFilters, select, type Selection } from './selection';
import { addToShortlist, removeFromShortlist, shortlistOf } from './shortlist';

interface ListRequest {
  latitude?: string;
  longitude?: string;
  selectedFilters: SelectedFilters;
  pageNo?: number;
  pageLimit?: number;
}

interface ShortlistChange {
  workspaceId: string;
  product: string;
  inventoryParams?: { capacity?: number };
}

export const listings = area();

for (const [path, product, card, mapCard] of [
  ['/workspace/app/v2/tavlo', 'INDIVIDUAL', 'deskCard', 'deskMap'],
  ['/meeting-room/app/v2', 'MEETING_ROOM', 'roomCard', 'roomMap'],
] as const) {
  listings.post(`${path}/list-slug`, async (c) => {
    const request = await c.req.json<ListRequest>();
    const { selection, record } = search(request, product, visitorOf(c), card);
    const open = selection.matching.filter((space) => isOpen(space, selection.day));
    const { items, paginationParam } = page(crowded(open), request);
    return ok(c, {
      workspaces: items.map(record),
      nearbyWorkspaces: selection.nearby
        .filter((space) => isOpen(space, selection.day))
        .map(record),
      unavailableWorkspaces: selection.matching
        .filter((space) => !isOpen(space, selection.day))
        .map(record),
      paginationParam,
      locations: locationsOf(selection, request.selectedFilters),
      panels: [offersPanel(product)],
    } satisfies WorkspaceListPage);
  });

  listings.post(`${path}/list-map`, async (c) => {
    const request = await c.req.json<ListRequest>();
    const { selection, record } = search(request, product, visitorOf(c), mapCard);
    return ok(c, {
      workspaces: selection.matching.map(record),
      nearbyWorkspaces: selection.nearby.map(record),
    });
  });
}

listings.post('/workspace/app/v2/filters', async (c) => {
  const { selectedFilters } = await c.req.json<ListRequest>();
  return ok(c, { filters: filtersFor(selectedFilters) });
});

listings.post('/workspace/app/v2/filters/localities', async (c) => {
  const { selectedFilters } = await c.req.json<ListRequest>();
  const { city, localities } = select(selectedFilters);
  const brief = ({ googlePlaceId, name }: { googlePlaceId: string; name: string }): object => ({
    googlePlaceId,
    name,
  });
  return ok(c, {
    popularLocations: LOCALITIES.filter(({ citySlug }) => citySlug === city.slug)
      .slice(0, 6)
      .map(brief),
    selectedLocations: localities.map(brief),
  });
});

const SHORTLIST = '/users/app/v2/favouriteworkspaces';

listings.post(`${SHORTLIST}/list`, async (c) => {
  const member = visitorOf(c);
  const { products } = await c.req.json<{ products: string[] }>();
  const workspaces = shortlistOf(member).flatMap(({ workspaceId, product, capacity }) => {
    const space = spaceById(workspaceId);
    if (!space || !products.includes(product)) return [];
    const rooms = space.rooms.filter((room) => room.capacity === capacity);
    const record =
      product === 'MEETING_ROOM'
        ? recordFor('roomCard', meetingRoomRecord(space, rooms, { member }))
        : recordFor('deskCard', workspaceRecord(space, { member }));
    return { ...record, productType: product };
  });
  return ok(c, { workspaces });
});

listings.post(SHORTLIST, async (c) => {
  const { inventoryParams, ...entry } = await c.req.json<ShortlistChange>();
  addToShortlist(memberOf(c), { ...entry, ...inventoryParams });
  return ok(c);
});

listings.delete(SHORTLIST, async (c) => {
  const { inventoryParams, ...entry } = await c.req.json<ShortlistChange>();
  removeFromShortlist(memberOf(c), { ...entry, ...inventoryParams });
  return ok(c);
});

function search(
  { latitude, longitude, selectedFilters }: ListRequest,
  product: string,
  member: View['member'],
  screen: Screen,
): { selection: Selection; record: (space: Space) => Workspace } {
  const from: Coordinates | undefined =
    latitude && longitude ? [Number(longitude), Number(latitude)] : undefined;
  const selection = select({ ...selectedFilters, PRODUCT: product }, from);
  const view: View = { member, from, day: selection.day };
  return {
    selection,
    record: (space) =>
      recordFor(
        screen,
        product === 'MEETING_ROOM'
          ? roomsAtTime(space, selectedFilters, view)
          : workspaceRecord(space, view),
      ),
  };
}

/** Returns the localities that the app has asked for, or the city if there are none. */
function locationsOf(
  { city, localities }: Selection,
  { LOCALITIES: asked = [] }: SelectedFilters,
): SelectedLocation[] {
  return localities.length && asked.length
    ? localities.map(localityLocation)
    : CITIES.filter(({ slug }) => slug === city.slug).map(cityLocation);
}

function offersPanel(product: string): NonNullable<WorkspaceListPage['panels']>[number] {
  const offers =
    product === 'MEETING_ROOM'
      ? ['Book two hours, get tea for the room', 'Use MEET20 for 20% off your first room']
      : ['Use WELCOME50 for 50% off your first desk', 'Five days in a month? The sixth is on us'];
  return {
    type: 'PROMO_CAROUSEL',
    data: { items: offers.map((text) => ({ content: [{ type: 'TEXT', data: { text } }] })) },
  };
}
