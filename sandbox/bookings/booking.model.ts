import type { BookingMember } from '../../src/app/reservations/desks/desk-prebooking.model';
import type { ProductType } from '../../src/app/core/constants/product-type';
import type { Day } from '../time/days';
import type { Payment } from '../wallet/payment';

interface Booking {
  _id: string;
  /** The number that members read out to support. */
  sequence: number;
  spaceId: string;
  day: Day;
  /** The same day as an ISO text, the form in which the app sends and gets it. */
  date: string;
  /** Who booked it. */
  memberId: string;
  account: ProductType;
  payment: Payment;
  cancelledBy?: string;
}

/** One person's seat in a desk booking. */
export interface Seat {
  _id: string;
  member: BookingMember;
  isCancelled: boolean;
}

/** One day of a desk booking, for one person or several. */
export interface DeskBooking extends Booking {
  product: 'INDIVIDUAL';
  /** All days that were booked together share this id. */
  batchId: string;
  otp: string;
  seats: Seat[];
  isFreeTrial: boolean;
  /** Credits for a seat. */
  price: number;
  /** Whether the member came. Only read after the day is over. */
  wasVisited: boolean;
  review?: { ratingValue: number; comment?: string; selectedTags: string[] };
}

export interface RoomBooking extends Booking {
  product: 'MEETING_ROOM';
  roomId: string;
  slot: { startTimeInMinutes: number; endTimeInMinutes: number };
  isCancelled: boolean;
}

export type AnyBooking = DeskBooking | RoomBooking;
