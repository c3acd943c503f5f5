import type { MeetingRoomInventory } from '../../src/app/catalogue/workspace.model';
import type {
  MeetingRoomReservationError,
  MeetingRoomReservationSummary,
} from '../../src/app/reservations/meeting-rooms/meeting-room-reservation.model';
import { roomReservation } from '../bookings/booking-records';
import type { RoomBooking } from '../bookings/booking.model';
import { bookingById, ownBooking } from '../bookings/bookings';
import { closure } from '../catalogue/opening';
import { meetingRoomRecord, roomRecord } from '../catalogue/room-records';
import { appliedCoupon, checkedCoupon, checkRemoval, couponsFor } from '../checkout/coupons';
import { paymentSummary } from '../checkout/payment-summary';
import { policyBlock } from '../desk-booking/prebooking-records';
import { knownSpace } from '../desk-booking/prebookings';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf, visitorOf } from '../http/gate';
import { pick } from '../http/pick';
import { dayOf } from '../time/days';
import { roomsOf } from '../workspace-details/workspace-details.routes';
import { busySlots, hasTime } from './room-calendar';
import {
  confirmRoom,
  draftById,
  holdRoom,
  isAgainstPolicy,
  minutesAtLeast,
  priceOfRoom,
  roomById,
  type RoomDraft,
  roomPurchase,
  toBooking,
} from './room-drafts';

const ROOMS = '/reservations/meeting-room/app/v2';

interface InitiateRequest {
  details: {
    inventoryId: string;
    date: string;
    slot: { startTimeInMinutes: number; endTimeInMinutes: number };
  };
}

export const meetingRoomBooking = area();

meetingRoomBooking.get(`${ROOMS}/room-list/:workspaceId/:capacity`, (c) => {
  const space = knownSpace(c.req.param('workspaceId'));
  const member = visitorOf(c);
  const capacity = c.req.param('capacity');
  const view = { member, day: dayOf(c.req.query('date') ?? '') };
  const rooms = roomsOf(space, capacity);
  const error = space.traits.includes('barred')
    ? { type: 'INDIVIDUAL_ACCOUNT', subType: 'BLACKLISTED' }
    : member && isAgainstPolicy(member, Number(capacity)) && { type: 'TEAM_POLICY' };
  if (error) return ok(c, { reservationConfig: { bookable: false, error } });
  const workspace = meetingRoomRecord(space, rooms, view);
  return ok(c, {
    reservationConfig: { bookable: true, minDuration: minutesAtLeast(space) },
    cancellationPolicy: policyBlock('MEETING_ROOM'),
    workspace: {
      ...pick(workspace, '_id', 'slug', 'name', 'buildingName', 'spaceType'),
      spaceCategory: workspace.meetingroomworkspace?.spaceCategory,
      meetingroomworkspace: pick(
        workspace.meetingroomworkspace!,
        'workHours',
        'groupedWorkHours',
        'blockReserve',
      ),
      meetingroominventories: rooms.map((room) => ({
        ...listedRoom(roomRecord(space, room, view.day)),
        availability: {
          status:
            closure(space, view.day) || !hasTime(space, room, view, minutesAtLeast(space))
              ? 'SOLD_OUT'
              : 'AVAILABLE',
          unavailableSlots: busySlots(space, room, view),
        },
      })),
    },
  });
});

meetingRoomBooking.post(`${ROOMS}/initiate`, async (c) => {
  const member = memberOf(c);
  const { details } = await c.req.json<InitiateRequest>();
  const { inventoryId, date, slot } = details;
  const place = roomById(inventoryId);
  const { _id } = holdRoom({ ...place, member, account: member.defaultAccount, date, slot });
  return ok(c, { reservation: { _id } });
});

meetingRoomBooking.get(`${ROOMS}/:id/`, (c) => ok(c, summaryOf(draftById(c.req.param('id')))));

meetingRoomBooking.get(`${ROOMS}/:id/details`, (c) => {
  const booking = ownBooking('MEETING_ROOM', c.req.param('id'), memberOf(c));
  return ok(c, { reservation: roomReservation(booking) });
});

meetingRoomBooking.get(`${ROOMS}/:id/campaign-promo`, (c) => {
  const draft = draftById(c.req.param('id'));
  const coupons = draft.account === 'INDIVIDUAL' ? couponsFor(roomPurchase(draft)) : [];
  return ok(c, { coupons });
});

meetingRoomBooking.put(`${ROOMS}/:id/campaign-promo`, async (c) => {
  const { code } = await c.req.json<{ code: string }>();
  const draft = draftById(c.req.param('id'));
  draft.couponCode = checkedCoupon(code, roomPurchase(draft));
  return ok(c);
});

meetingRoomBooking.delete(`${ROOMS}/:id/campaign-promo`, async (c) => {
  const draft = draftById(c.req.param('id'));
  checkRemoval((await c.req.json<{ code: string }>()).code, draft.couponCode);
  draft.couponCode = undefined;
  return ok(c);
});

meetingRoomBooking.get(`${ROOMS}/:id/paymentsummary`, (c) => {
  const draft = draftById(c.req.param('id'));
  const { _id, account, member } = draft;
  const netAmount = priceOfRoom(draft).net;
  const entityType = 'MEETING_ROOM_RESERVATION';
  return ok(c, paymentSummary({ _id, account, netAmount, entityType }, member));
});

meetingRoomBooking.post(`${ROOMS}/:id/confirm`, (c) => {
  memberOf(c);
  const draft = draftById(c.req.param('id'));
  try {
    confirmRoom(draft, 'DOVUZEVAVE');
  } catch (problem) {
    throw problem instanceof Refusal ? problem.with({ reservation: { _id: draft._id } }) : problem;
  }
  const { pricing, reservation } = summaryOf(draft);
  // The real server may leave out the reservation. Here it is missing when the company pays.
  return ok(c, draft.account === 'CORPORATE' ? { pricing } : { pricing, reservation });
});

meetingRoomBooking.get(`${ROOMS}/:id/status`, (c) => {
  const { failure } = draftById(c.req.param('id'));
  return ok(c, failure ? { error: errorOf(failure) } : {});
});

function listedRoom(room: MeetingRoomInventory): MeetingRoomInventory {
  return {
    ...pick(room, '_id', 'capacity', 'roomName', 'floorNumber', 'state', 'subState'),
    ...pick(room, 'pricePerHour', 'rackPricePerHour', 'offerTag'),
    ...pick(room, 'equipments', 'unavailableEquipments'),
  };
}

function summaryOf(draft: RoomDraft): MeetingRoomReservationSummary {
  const { hours, selling, discount, net } = priceOfRoom(draft);
  const { pricePerHour, rackPricePerHour } = draft.room;
  const coupon = couponsFor(roomPurchase(draft))
    .map((offered) => offered.coupon)
    .find(({ couponConfig }) => couponConfig.code === draft.couponCode);
  const booking = bookingById(draft._id);
  const record = roomReservation(
    (booking as RoomBooking | undefined) ?? toBooking(draft, 'DOVUZEVAVE', 0),
  );
  return {
    reservation: {
      ...pick(record, '_id', 'reservationDate', 'slot', 'workspace'),
      bookingStatus: booking ? record.bookingStatus : draft.failure ? 'FAILED' : 'CREATED',
      meetingroominventory: pick(record.meetingroominventory, 'roomName', 'capacity', 'images'),
    },
    pricing: {
      hours,
      pricePerHour,
      ...(rackPricePerHour > pricePerHour && { rackPricePerHour }),
      sellingAmount: selling,
      discount,
      netAmount: net,
      ...(coupon && { appliedCoupon: appliedCoupon(coupon) }),
    },
    cancellationPolicy: policyBlock('MEETING_ROOM'),
    ...(draft.failure && { error: errorOf(draft.failure) }),
  };
}

function errorOf({
  errorCode: type,
  reason: errorMessage,
  addInfo,
}: Refusal): MeetingRoomReservationError {
  return { type: type as MeetingRoomReservationError['type'], errorMessage, ...addInfo };
}
