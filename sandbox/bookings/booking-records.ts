import type {
  BookedReservation,
  BookingCardData,
  DeskReservation,
} from '../../src/app/bookings/booking-card.model';
import type {
  BookedDetails,
  DeskBookingRecord,
  RoomBookingRecord,
} from '../../src/app/bookings/details/booking-details.model';
import type { MeetingRoomReservation } from '../../src/app/reservations/meeting-rooms/meeting-room-reservation.model';
import type { Workspace } from '../../src/app/catalogue/workspace.model';
import { modifiedHours } from '../catalogue/opening';
import { meetingRoomRecord } from '../catalogue/room-records';
import { withPageDetails, workspaceRecord } from '../catalogue/workspace-records';
import { pick } from '../http/pick';
import { memberById } from '../members/members';
import { cancellationSummary } from '../workspace-details/policies';
import { paymentRecord } from '../wallet/payment';
import type { AnyBooking, DeskBooking, RoomBooking } from './booking.model';
import { canCancel, isAhead, isCancelled, isTrial, refundsOf, spaceOf, statusOf } from './bookings';

type User = NonNullable<MeetingRoomReservation['user']>;

const NOTES = [
  {
    title: 'Photo ID',
    description: 'Carry a photo ID; the front desk asks for it on your first visit.',
  },
  { title: 'Quiet zones', description: 'Please take calls in the booths or on the terrace.' },
];

/** Makes the booking's card for the bookings list and the home feed. It has fewer fields than the booking's page. */
export function cardRecord(booking: AnyBooking): BookingCardData {
  return {
    reservation: booking.product === 'MEETING_ROOM' ? roomCard(booking) : deskCard(booking),
  };
}

function deskCard(booking: DeskBooking): DeskReservation {
  const { members, workspace, ...reservation } = deskReservation(booking);
  return {
    ...pick(reservation, '_id', 'reservationType', 'reservationDate', 'status', 'plan'),
    ...pick(reservation, 'otp', 'review'),
    members: members?.map((member) => pick(member, '_id', 'type', 'name', 'email', 'phone')),
    workspace: {
      ...pick(workspace, '_id', 'slug', 'name', 'buildingName', 'spaceType', 'status'),
      ...pick(workspace, 'location', 'city', 'loc', 'spaceImage', 'otherInfo'),
      tavloworkspace: pick(workspace.tavloworkspace!, 'blockReserve'),
    },
  };
}

function roomCard(booking: RoomBooking): BookedReservation & MeetingRoomReservation {
  const reservation = roomReservation(booking);
  return {
    ...pick(reservation, '_id', 'reservationDate', 'slot', 'bookingStatus', 'user', 'workspace'),
    reservationType: 'MEETING_ROOM',
    meetingroominventory: pick(reservation.meetingroominventory, 'roomName', 'capacity', 'images'),
  };
}

export function deskReservation(booking: DeskBooking): DeskReservation & DeskBookingRecord {
  const { _id, otp, date, seats, isFreeTrial, review } = booking;
  const space = spaceOf(booking);
  const status = statusOf(booking);
  const workspace = withPageDetails(space, workspaceRecord(space));
  return {
    ...detailsOf(booking),
    _id,
    ...(isAhead(booking) && !seats[0]?.isCancelled && { otp }),
    reservationType: 'INDIVIDUAL',
    reservationDate: date,
    // The details page expects exactly this spelling.
    status: status === 'COMPLETED' ? 'Completed' : status,
    plan: { name: isFreeTrial ? 'FREE TRIAL' : 'SUBSCRIPTION' },
    members: seats.map((seat, i) => ({
      ...seat.member,
      reservation: {
        ...(isAhead(booking) && {
          otp: String(1000 + ((Number(otp) - 1000 + i * 1733) % 9000)),
        }),
        status: seat.isCancelled ? 'CANCELLED' : status,
      },
    })),
    // Only a visit that is over can be reviewed.
    ...(status === 'COMPLETED' && { review: { isSubmitted: !!review } }),
    workspace: {
      ...bookedWorkspace(workspace),
      ...pick(workspace, 'region', 'spaceImage', 'workHours', 'menuImages'),
      modifiedWorkHour: modifiedHours(space, booking.day),
      offersNew: workspace.tavloworkspace?.offersNew,
      tavloworkspace: pick(workspace.tavloworkspace!, 'amenities', 'blockReserve'),
    },
    batchId: booking.batchId,
    sequenceNum: booking.sequence,
    canAddMembers: canCancel(booking),
    selectedAccount: booking.account,
    bookedBy: { name: userOf(booking).name },
    ...(isCancelled(booking) && { cancelledBy: { name: booking.cancelledBy } }),
    inventoryData: { price: booking.price },
  };
}

export function roomReservation(booking: RoomBooking): RoomBookingRecord & MeetingRoomReservation {
  const { _id, sequence, date, slot, roomId } = booking;
  const space = spaceOf(booking);
  const room = space.rooms.find((candidate) => candidate._id === roomId)!;
  const record = meetingRoomRecord(space, [room]);
  return {
    ...detailsOf(booking),
    _id,
    reservationDate: date,
    slot,
    bookingStatus: statusOf(booking),
    user: userOf(booking),
    sequenceNumber: sequence,
    meetingroominventory: pick(
      record.meetingroominventories![0]!,
      'roomName',
      'capacity',
      'images',
      'equipments',
    ),
    inventoryData: pick(
      room,
      'pricePerHour',
      ...(room.rackPricePerHour > room.pricePerHour ? (['rackPricePerHour'] as const) : []),
    ),
    workspace: {
      ...bookedWorkspace(record),
      meetingroomworkspace: pick(record.meetingroomworkspace!, 'blockReserve'),
    },
  };
}

/** Makes the record of a visit that Home asks the member to rate. */
export function visitRecord(booking: DeskBooking): object {
  const { _id, reservationDate, workspace } = deskReservation(booking);
  return {
    _id,
    reservationDate,
    user: { name: userOf(booking).name },
    workspace: pick(workspace, 'name', 'buildingName', 'spaceImage'),
  };
}

/** Makes the fields that are the same in the records of desk bookings and room bookings. */
function detailsOf(booking: AnyBooking): Pick<BookedDetails, 'transaction' | 'cancellationPolicy'> {
  return {
    transaction: paymentRecord(booking.payment),
    cancellationPolicy: cancellationTerms(booking),
  };
}

/** Keeps what the records of desk bookings and room bookings both say about their workspace. */
function bookedWorkspace(workspace: Workspace): Workspace {
  return {
    ...pick(workspace, '_id', 'slug', 'name', 'buildingName', 'spaceType', 'status'),
    ...pick(workspace, 'location', 'city', 'loc', 'directions'),
    otherInfo: NOTES,
  };
}

function userOf({ memberId }: AnyBooking): User {
  const user = memberById(memberId)?.user;
  return { name: user?.name ?? '', ...(user?.image?.url && { image: { src: user.image.url } }) };
}

function cancellationTerms(booking: AnyBooking): BookedDetails['cancellationPolicy'] {
  if (!isAhead(booking) || isTrial(booking)) return undefined;
  const inCredits = booking.payment.mode === 'DOVUZEVAVE';
  const { people, credits } =
    booking.product === 'INDIVIDUAL'
      ? refundsOf(booking)
      : { people: 1, credits: booking.payment.paid };
  const back = inCredits
    ? `${credits} credits${people > 1 ? ' for each person' : ''} return to the wallet at once.`
    : 'The amount returns to the account it came from within 5 to 7 business days.';
  const isAllowed = canCancel(booking);
  const refund = isAllowed ? back : 'This booking can no longer be cancelled.';
  return {
    cancellationAllowed: isAllowed,
    data: { content: cancellationSummary(booking.product, refund) },
    confirmationDialogue: {
      title: 'Cancel this booking?',
      description: 'You can book again at any time.',
      texts: [back],
    },
  };
}
