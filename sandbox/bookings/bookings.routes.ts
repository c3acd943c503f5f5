import { meetingRoomRecord } from '../catalogue/room-records';
import { workspaceRecord } from '../catalogue/workspace-records';
import { policyBlock } from '../desk-booking/prebooking-records';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';
import { page, type PageRequest } from '../http/paging';
import { pick } from '../http/pick';
import { referralCode } from '../referral-team/invitations';
import { referralShare } from '../referral-team/referral.routes';
import { dayInWords } from '../time/days';
import { cardRecord, deskReservation } from './booking-records';
import type { AnyBooking } from './booking.model';
import {
  batch,
  bookingsIn,
  bookingsOf,
  isCancelled,
  isTrial,
  ownBooking,
  spaceOf,
} from './bookings';
import { cancelSeats, checkCancellable, refund, seatById } from './cancel';

export const bookings = area();

bookings.post('/users/app/v2/bookings/list/', async (c) => {
  const member = memberOf(c);
  const request = await c.req.json<PageRequest & { status: string; products: string[] }>();
  const found = bookingsIn(request.status, member, request.products);
  const { items, paginationParam } = page(found, request);
  const next = paginationParam.next ? Number(request.pageNo) + 1 : undefined;
  return ok(c, { bookings: items.map(cardRecord), paginationParam: { next } });
});

bookings.post('/users/app/v2/recently-booked-spaces', async (c) => {
  const member = memberOf(c);
  const request = await c.req.json<PageRequest & { products: string[]; citySlug: string }>();
  const visited = bookingsOf(member.user._id).filter(
    (booking) =>
      request.products.includes(booking.product) && spaceOf(booking).citySlug === request.citySlug,
  );
  const places = [...new Map(visited.map((b) => [`${b.product}${b.spaceId}`, b])).values()];
  const { items, paginationParam } = page(places, request);
  return ok(c, {
    workspaces: items.map((booking) => {
      const space = spaceOf(booking);
      return booking.product === 'MEETING_ROOM'
        ? meetingRoomRecord(space, space.rooms, { member })
        : workspaceRecord(space, { member });
    }),
    // Only says that there are more, and is not the number of the next page.
    pagination: { next: paginationParam.next && paginationParam.count },
  });
});

bookings.get('/reservations/desk/app/v2/:id', (c) => {
  const booking = ownBooking('INDIVIDUAL', c.req.param('id'), memberOf(c));
  return ok(c, { reservation: deskReservation(booking) });
});

/** The app tracks `USER_ACTIVATED_BOOKED` while a member has at most two bookings. Each booked day is one booking. */
bookings.get('/reservations/app/v2/events', (c) =>
  ok(c, { isEligibleForEventTracking: bookingsOf(memberOf(c).user._id).length < 3 }),
);

bookings.get('/reservations/app/v2/info/:batchId', (c) => {
  const booked = batch(c.req.param('batchId'));
  const [first] = booked;
  if (!first) throw missing();
  const workspace = workspaceRecord(spaceOf(first));
  return ok(c, {
    workspace: {
      ...pick(workspace, '_id', 'name', 'buildingName', 'spaceImage', 'workHours'),
      ...pick(workspace, 'location', 'city', 'address', 'loc', 'directions'),
    },
    members: first.seats.map(({ member }) => member),
    reservations: booked.map(({ _id, date }) => ({ _id, reservationDate: date })),
    ...(!isTrial(first) && { cancellationPolicy: policyBlock('INDIVIDUAL') }),
  });
});

bookings.get('/reservations/app/v2/share/:batchId', (c) => {
  const [first] = batch(c.req.param('batchId'));
  if (!first) throw missing();
  return ok(c, shareOf(first));
});

bookings.get('/reservations/meeting-room/app/v2/:id/share', (c) =>
  ok(c, shareOf(ownBooking('MEETING_ROOM', c.req.param('id'), memberOf(c)))),
);

/** After a booking, the app asks members with one booked day to rate the app, and others to invite friends. */
bookings.get('/reservations/app/v2/post-booking', (c) => {
  const member = memberOf(c);
  if (bookingsOf(member.user._id).length < 2) return ok(c, { prompt: { type: 'AppReviewPrompt' } });
  const { shareInfo } = referralShare(member);
  const data = { referralCode: referralCode(member), shareInfo };
  return ok(c, { prompt: { type: 'ReferralPrompt', data } });
});

bookings.get('/reservations/app/v2/:id/cancel/', (c) => {
  const { booking } = seatById(c.req.param('id'), memberOf(c));
  checkCancellable(booking);
  const all = booking.seats.map(({ _id, member, isCancelled: isOff }) => ({
    _id,
    type: member.type,
    status: isOff ? 'CANCELLED' : 'BOOKED',
    user: { name: member.name, email: member.email },
  }));
  const own = all.find(({ type }) => type === 'SELF');
  const colleagues = all.filter(({ type }) => type === 'COLLEAGUE');
  const guests = all.filter((one) => one !== own && !colleagues.includes(one));
  return ok(c, {
    showConfirmationDialogue: all.length > 1,
    // The member's own seat has no `type`.
    reservation: {
      ...(own && pick(own, '_id', 'status', 'user')),
      ...(guests.length && { guestReservations: guests }),
    },
    ...(colleagues.length && { otherReservations: colleagues }),
  });
});

bookings.put('/reservations/app/v2/cancel', async (c) => {
  const member = memberOf(c);
  const { reservations } = await c.req.json<{ reservations: { _id: string }[] }>();
  const cancelledReservations = cancelSeats(
    reservations.map(({ _id }) => _id),
    member,
  );
  return ok(c, { cancelledReservations });
});

bookings.put('/reservations/meeting-room/app/v2/:id/cancel/', (c) => {
  const member = memberOf(c);
  const booking = ownBooking('MEETING_ROOM', c.req.param('id'), member);
  checkCancellable(booking);
  booking.isCancelled = true;
  refund(booking, booking.payment.paid, member);
  return ok(c);
});

function missing(): Refusal {
  return new Refusal('Could not find this booking', 'RESERVATION_NOT_FOUND');
}

function shareOf(booking: AnyBooking): object {
  const { name, localityName, cityName } = spaceOf(booking);
  const verb = isCancelled(booking) ? 'I was going to work' : 'I am working';
  const message = `${verb} at ${name}, ${localityName}, ${cityName} on ${dayInWords(booking.day)}. Join me!`;
  return { shareInfo: { data: { message } } };
}
