import type { Context } from 'hono';

import type { Workspace, WorkspaceBookability } from '../../src/app/catalogue/workspace.model';
import type {
  NearbySpaceSuggestions,
  WorkspaceDetails,
} from '../../src/app/catalogue/workspace-replies.model';
import { offersOf, roomOffersOf } from '../catalogue/offers';
import type { Room, Space } from '../catalogue/space.model';
import { spaceById, spaceBySlug, SPACES } from '../catalogue/spaces';
import { meetingRoomRecord } from '../catalogue/room-records';
import { recordFor } from '../catalogue/screen-records';
import { canHaveFreeTrial, withPageDetails, workspaceRecord } from '../catalogue/workspace-records';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { visitorOf } from '../http/gate';
import { page, type PageRequest } from '../http/paging';
import { kilometresBetween } from '../places/distance';
import { LOCALITIES } from '../places/localities';
import { publishedReviews } from '../reviews/reviews';
import { origin } from '../settings';
import { amenityGroupsOf } from './amenities';
import { cancellationPolicy } from './policies';

export const workspaceDetails = area();

workspaceDetails.get('/workspace/app/v2/:slug/', (c) => {
  const space = requireSpace(spaceBySlug(c.req.param('slug')));
  const member = visitorOf(c);
  return ok(c, {
    workspace: recordFor('deskPage', withPageDetails(space, workspaceRecord(space, { member }))),
    reservation: { isFreeTrialAvailable: canHaveFreeTrial(space, member) },
    workspaceBookability: bookability(space),
  } satisfies WorkspaceDetails);
});

workspaceDetails.get('/workspace/app/v2/:slug/workspace-offer-details/', (c) =>
  ok(c, { offers: offersOf(requireSpace(spaceBySlug(c.req.param('slug')))) }),
);

workspaceDetails.get('/workspace/app/v2/:id/amenities', (c) =>
  ok(c, { amenitiesGroup: amenityGroupsOf(requireSpace(spaceById(c.req.param('id')))) }),
);

workspaceDetails.get('/workspace/app/v2/:slug/howtoreach', (c) => {
  const space = requireSpace(spaceBySlug(c.req.param('slug')));
  const { address, directions } = workspaceRecord(space);
  const loc = { coordinates: space.coordinates };
  return ok(c, { name: space.name, address: { address, loc, ...directions } });
});

workspaceDetails.get('/workspace/nearbyspacesuggestions/:slug/', (c) => {
  const space = requireSpace(spaceBySlug(c.req.param('slug')));
  const near = neighbours(space);
  const record = (other: Space): Workspace => nearbyDesks(other, space);
  const likeIt = near.filter(({ kind }) => kind === space.kind);
  return ok(c, {
    suggestedSpaces: {
      nearby: {
        label: 'Nearby',
        spaces: near.slice(0, 6).map(record),
      },
      similar: {
        label: space.kind === 'workcafe' ? 'Work cafés' : 'Coworking',
        spaces: likeIt.slice(0, 6).map(record),
      },
    },
    localities: LOCALITIES.filter(
      ({ citySlug, slug }) => citySlug === space.citySlug && slug !== space.localitySlug,
    )
      .slice(0, 3)
      .map(({ name, slug, citySlug }) => ({ name, slug, redirectUrl: `/${citySlug}/${slug}` })),
  } satisfies NearbySpaceSuggestions);
});

workspaceDetails.get('/meeting-room/web/:slug/capacities', (c) => {
  const space = requireSpace(spaceBySlug(c.req.param('slug')));
  const { name, buildingName, location, city, meetingroominventories } = meetingRoomRecord(
    space,
    space.rooms,
  );
  return ok(c, {
    workspace: {
      name,
      buildingName,
      location,
      city,
      meetingroominventories: meetingroominventories?.map(({ capacity, redirectUrl }) => ({
        capacity,
        redirectUrl,
      })),
    },
  });
});

workspaceDetails.get('/meeting-room/app/v2/nearby/:slug', (c) => {
  const space = requireSpace(spaceBySlug(c.req.param('slug')));
  const capacity = Number(c.req.query('capacity') ?? 0);
  const fitting = neighbours(space).flatMap((other) => {
    const rooms = other.rooms.filter((room) => room.capacity >= capacity);
    return rooms.length ? recordFor('nearbyRooms', meetingRoomRecord(other, rooms)) : [];
  });
  return ok(c, {
    suggestedSpaces: fitting.length
      ? { nearby: { label: `${capacity} seats and more`, spaces: fitting.slice(0, 6) } }
      : {},
    deskSuggestion: {
      label: 'Desks nearby',
      spaces: neighbours(space)
        .slice(0, 6)
        .map((other) => nearbyDesks(other, space)),
    },
  } satisfies NearbySpaceSuggestions);
});

workspaceDetails.get('/meeting-room/app/v2/:slug/workspace-offer-details/', (c) =>
  ok(c, { offers: roomOffersOf(requireSpace(spaceBySlug(c.req.param('slug')))) }),
);

workspaceDetails.get('/meeting-room/app/v2/:slug/', (c) => {
  const space = requireSpace(spaceBySlug(c.req.param('slug')));
  const rooms = roomsOf(space, c.req.query('capacity'));
  const record = meetingRoomRecord(space, rooms, { member: visitorOf(c) });
  return ok(c, {
    workspace: {
      ...recordFor('roomPage', withPageDetails(space, record)),
      meetingroominventories: record.meetingroominventories?.map((room) => ({
        ...room,
        capacity: String(room.capacity),
      })),
    },
    workspaceBookability: bookability(space),
  });
});

workspaceDetails.get('/statictemplate/app/v2/cancellationpolicy/:id', (c) => {
  const space = requireSpace(spaceById(c.req.param('id')));
  const content = cancellationPolicy(c.req.query('product') ?? 'INDIVIDUAL');
  const { name, buildingName, slug } = workspaceRecord(space);
  return ok(c, { content, workspace: { name, buildingName, slug } });
});

workspaceDetails.post('/reviews/app/v2/workspaces/:slug/list', async (c) => {
  const { reviews, reviewAggregationLevel } = publishedReviews(
    requireSpace(spaceBySlug(c.req.param('slug'))),
  );
  const { items, paginationParam } = page(reviews, await c.req.json<PageRequest>());
  return ok(c, { reviews: items, paginationParam, reviewAggregationLevel });
});

workspaceDetails.get('/referrals/app/v2/INDIVIDUAL/:id/referralmessage', (c) =>
  ok(c, invitation(c, 'a desk', '/tavlo/workspaces/details/')),
);

workspaceDetails.get('/referrals/app/v2/MEETING_ROOM/:id/referralmessage', (c) =>
  ok(c, invitation(c, 'a meeting room', '/meeting-room/')),
);

function invitation(c: Context, what: string, route: string): object {
  const { name, slug, localityName } = requireSpace(spaceById(c.req.param('id') ?? ''));
  return {
    title: name,
    message: `Book ${what} at ${name}, ${localityName}, with the Ovra app.`,
    link: `${origin}${route}${slug}`,
  };
}

export function requireSpace(space: Space | undefined): Space {
  if (!space) throw new Refusal('This workspace does not exist', 'WORKSPACE_NOT_FOUND', 404);
  return space;
}

export function roomsOf(space: Space, capacity: string | undefined): Room[] {
  return space.rooms.filter((room) => !capacity || room.capacity === Number(capacity));
}

function nearbyDesks(other: Space, { coordinates }: Space): Workspace {
  return recordFor('nearbyDesks', workspaceRecord(other, { from: coordinates }));
}

function neighbours(space: Space): Space[] {
  const distance = (other: Space): number =>
    kilometresBetween(space.coordinates, other.coordinates);
  return SPACES.filter(
    ({ citySlug, slug }) => citySlug === space.citySlug && slug !== space.slug,
  ).toSorted((a, b) => distance(a) - distance(b));
}

export function bookability({ traits }: Space): WorkspaceBookability {
  if (traits.includes('barred')) {
    const message = 'You cannot book this workspace';
    return { bookable: false, reason: { code: 'BLACKLISTED', message } };
  }
  return traits.includes('closed-for-now')
    ? { bookable: false, reason: { code: 'BLOCK_RESERVATION', message: 'Temporarily closed' } }
    : { bookable: true };
}
