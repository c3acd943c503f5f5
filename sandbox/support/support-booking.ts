import type { SupportBooking } from '../../src/app/support/support.model';
import type { AnyBooking } from '../bookings/booking.model';
import { spaceOf, statusOf } from '../bookings/bookings';
import { memberById } from '../members/members';

/** Makes the short record that the support pages get, both in their list of bookings and inside a ticket. */
export function supportBooking(booking: AnyBooking): SupportBooking {
  const { _id, product, date, sequence, memberId } = booking;
  const { name, buildingName, localityName, cityName, rooms } = spaceOf(booking);
  const status = statusOf(booking);
  return {
    _id,
    reservationType: product,
    workspace: { name, buildingName, location: localityName, city: cityName },
    reservationDate: date,
    sequenceNum: sequence,
    bookedBy: { name: memberById(memberId)?.user.name },
    ...(booking.product === 'INDIVIDUAL'
      ? { status, members: booking.seats.map((seat) => seat._id) }
      : {
          bookingStatus: status,
          meetingroominventory: {
            capacity: rooms.find((room) => room._id === booking.roomId)!.capacity,
          },
        }),
  };
}

/** Inside a ticket, a booking has neither id nor status, and only a meeting room names its type. */
export function attachedBooking(booking: AnyBooking): Partial<SupportBooking> {
  const isRoom = booking.product === 'MEETING_ROOM';
  return {
    ...supportBooking(booking),
    _id: undefined,
    status: undefined,
    bookingStatus: undefined,
    reservationType: isRoom ? 'MEETING_ROOM' : undefined,
  };
}
