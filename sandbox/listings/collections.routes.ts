import type { CollectionPage } from '../../src/app/catalogue/workspace-replies.model';
import type { Workspace } from '../../src/app/catalogue/workspace.model';
import { COLLECTIONS } from '../catalogue/collections';
import type { Space } from '../catalogue/space.model';
import { meetingRoomRecord } from '../catalogue/room-records';
import { recordFor } from '../catalogue/screen-records';
import { type View, workspaceRecord } from '../catalogue/workspace-records';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { visitorOf } from '../http/gate';
import { page } from '../http/paging';
import { select } from './selection';

interface CollectionRequest {
  latitude?: number;
  longitude?: number;
  citySlug?: string;
  areaSlug?: string;
  pageNo: number;
  pageLimit: number;
}

export const collections = area();

collections.post('/workspace/app/v2/collection/:id', async (c) => {
  const collection = COLLECTIONS.find(({ id }) => id === c.req.param('id'));
  if (!collection) throw new Refusal('This collection has ended', 'COLLECTION_NOT_FOUND');
  const request = await c.req.json<CollectionRequest>();
  const { latitude, longitude, citySlug, areaSlug } = request;
  const { city, localities, matching, nearby } = select(
    { CITY: citySlug, LOCALITIES: areaSlug && areaSlug !== citySlug ? [areaSlug] : [] },
    latitude && longitude ? [longitude, latitude] : undefined,
  );
  const view: View = { member: visitorOf(c) };
  const record = (space: Space): Workspace =>
    collection.product === 'MEETING_ROOM'
      ? recordFor('roomCard', meetingRoomRecord(space, space.rooms, view))
      : recordFor('deskCard', workspaceRecord(space, view));
  const { items, paginationParam } = page(matching.filter(collection.holds), request);
  const place = localities[0]?.name ?? city.name;
  return ok(c, {
    details: {
      title: collection.title,
      description: collection.description,
      primaryHeading: `In <b>${place}</b>`,
      secondaryHeading: 'A little further away',
    },
    workspaces: items.map(record),
    nearbyWorkspaces: nearby.filter(collection.holds).map(record),
    paginationParam,
  } satisfies CollectionPage);
});
