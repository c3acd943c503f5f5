import type { BookingCardData, DeskReservation } from '../../src/app/bookings/booking-card.model';
import type {
  BookedDetails,
  DeskBookingRecord,
  RoomBookingRecord,
} from '../../src/app/bookings/details/booking-details.model';
import type { MeetingRoomReservation } from '../../src/app/reservations/meeting-rooms/meeting-room-reservation.model';
import type {
  DayWorkHours,
  MeetingRoomInventory,
  Workspace,
} from '../../src/app/catalogue/workspace.model';
import type { SupportBooking } from '../../src/app/support/support.model';
import { modifiedHours } from '../catalogue/opening';
import { meetingRoomRecord } from '../catalogue/room-records';
import { withPageDetails, workspaceRecord } from '../catalogue/workspace-records';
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

/** Makes the booking's card for the bookings list and the home feed. */
export function cardRecord(booking: AnyBooking): BookingCardData {
  return {
    source: 'bookings',
    hideCtas: false,
    reservation:
      booking.product === 'MEETING_ROOM' ? roomReservation(booking) : deskReservation(booking),
  };
}

export function deskReservation(booking: DeskBooking): DeskReservation & DeskBookingRecord {
  const { _id, otp, date, seats, isFreeTrial } = booking;
  const space = spaceOf(booking);
  const status = statusOf(booking);
  const hours = modifiedHours(space, booking.day);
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
    review: { isSubmitted: !!booking.review },
    workspace: bookedWorkspace(withPageDetails(space, workspaceRecord(space)), hours),
    batchId: booking.batchId,
    sequenceNum: booking.sequence,
    canAddMembers: canCancel(booking),
    selectedAccount: booking.account,
    ...(isCancelled(booking) && { cancelledBy: { name: booking.cancelledBy } }),
    inventoryData: { price: booking.price },
  };
}

export function roomReservation(
  booking: RoomBooking,
): SupportBooking & RoomBookingRecord & MeetingRoomReservation {
  const { _id, sequence, date, slot, roomId } = booking;
  const space = spaceOf(booking);
  const room = space.rooms.find((candidate) => candidate._id === roomId)!;
  const record = withPageDetails(space, meetingRoomRecord(space, [room]));
  return {
    ...detailsOf(booking),
    _id,
    reservationType: 'MEETING_ROOM',
    reservationDate: date,
    slot,
    bookingStatus: statusOf(booking),
    // The support pages read either name. The details page of a meeting room reads only `sequenceNumber`.
    sequenceNum: sequence,
    sequenceNumber: sequence,
    meetingroominventory: bookedRoom(record.meetingroominventories![0]!),
    inventoryData: { pricePerHour: room.pricePerHour, rackPricePerHour: room.rackPricePerHour },
    workspace: bookedWorkspace(record),
  };
}

/** Keeps what the record of a booking says about its room. The prices are in `inventoryData`. */
function bookedRoom({
  roomName,
  capacity,
  images,
  equipments,
}: MeetingRoomInventory): MeetingRoomInventory {
  return { roomName, capacity, images, equipments };
}

/** Makes the fields that are the same in the records of desk bookings and room bookings. */
function detailsOf(
  booking: AnyBooking,
): Pick<BookedDetails, 'transaction' | 'cancellationPolicy'> & Record<'user' | 'bookedBy', User> {
  return {
    user: userOf(booking),
    bookedBy: userOf(booking),
    transaction: paymentRecord(booking.payment),
    cancellationPolicy: cancellationTerms(booking),
  };
}

function bookedWorkspace(workspace: Workspace, modifiedWorkHour?: DayWorkHours): Workspace {
  const ofBooking = {
    otherInfo: NOTES,
    offersNew: workspace.tavloworkspace?.offersNew,
    ...(modifiedWorkHour && { modifiedWorkHour }),
  };
  return { ...workspace, ...ofBooking };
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
