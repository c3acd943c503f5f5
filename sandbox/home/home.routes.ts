import type { FeedRequest } from '../../src/app/home/feed.model';
import { deskReservation } from '../bookings/booking-records';
import { ok } from '../http/answer';
import { area } from '../http/area';
import { memberOf, visitorOf } from '../http/gate';
import { pick } from '../http/pick';
import { memory } from '../http/memory';
import { feedPages, unreviewed } from './feed';

/** The ids of bookings that members do not want to review. */
const dismissed = memory(() => new Set<string>());

export const home = area();

home.post('/workspace/app/v2/feed', async (c) => {
  const request = await c.req.json<FeedRequest>();
  const { latitude, longitude, pageNo } = request;
  const pages = feedPages(
    { ...request, ...(latitude && longitude && { from: [longitude, latitude] }) },
    visitorOf(c),
  );
  // Only says that there are more, and is not the number of the next page.
  const next = pageNo < pages.length && pages.flat().length;
  return ok(c, { feed: pages[pageNo - 1] ?? [], paginationParam: { next } });
});

home.post('/startup/app/v2/bottom-action-panel', (c) => {
  const member = visitorOf(c);
  const pending = (member ? unreviewed(member) : []).find(({ _id }) => !dismissed.current.has(_id));
  if (!pending) return ok(c, { items: [] });
  const { _id, workspace } = deskReservation(pending);
  const reservation = {
    _id,
    workspace: pick(workspace, '_id', 'name', 'buildingName', 'slug'),
  };
  return ok(c, { items: [{ type: 'OD_BOOKING_REVIEW_PENDING', data: { reservation } }] });
});

home.put('/reviews/app/v2/bottom-action-panel/dismiss', async (c) => {
  memberOf(c);
  const { reservationId } = await c.req.json<{ reservationId: string }>();
  dismissed.current.add(reservationId);
  return ok(c);
});
