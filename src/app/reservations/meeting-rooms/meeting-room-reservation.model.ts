import type { RoomListErrorSubType, RoomListErrorType } from '../../catalogue/meeting-room-booking';
import type { MeetingRoomInventory, Workspace } from '../../catalogue/workspace.model';
import type { CouponConfig } from '../../checkout/payment.model';
import type { MeetingRoomBookingStatus } from '../../core/constants/reservation-status';
import type { PolicyBlock } from '../desks/desk-prebooking.model';
import type {
  CorporateAccountErrorSubType,
  InventoryErrorSubType,
  MeetingRoomReservationErrorType,
  ProcessingErrorSubType,
} from '../reservation-errors';

/** In minutes from midnight, in the workspace's time. */
export interface ReservationSlot {
  startTimeInMinutes: number;
  endTimeInMinutes: number;
}

export interface MeetingRoomReservation {
  _id: string;
  reservationDate: string;
  slot: ReservationSlot;
  bookingStatus?: MeetingRoomBookingStatus;
  meetingroominventory: MeetingRoomInventory;
  workspace: Workspace;
  /** The member who booked the room. */
  user?: { name?: string; image?: { src?: string } };
}

export interface ReservationConfig {
  /** False when this member can book none of the rooms. */
  bookable?: boolean;
  /** Minutes of the shortest booking, and of each extension. */
  minDuration?: number;
  error?: { type: RoomListErrorType; subType?: RoomListErrorSubType };
}

/** The rooms of one size on one day. */
export interface MeetingRoomBookingData {
  reservationConfig?: ReservationConfig;
  /** May be absent if the member cannot book. */
  workspace?: Workspace;
  cancellationPolicy?: PolicyBlock;
}

export interface MeetingRoomReservationInitiateRequest {
  details: { inventoryId?: string; date: string; slot: ReservationSlot };
}

/** All prices are in credits. */
export interface MeetingRoomPricing {
  hours: number;
  pricePerHour?: number;
  rackPricePerHour?: number;
  /** Before the coupon is deducted. */
  sellingAmount?: number;
  discount?: number;
  netAmount?: number;
  appliedCoupon?: { couponConfig: CouponConfig };
}

export interface MeetingRoomReservationSummary {
  reservation: MeetingRoomReservation;
  pricing: MeetingRoomPricing;
  cancellationPolicy?: PolicyBlock;
  /** Only there when the reservation has failed or was cancelled. */
  error?: MeetingRoomReservationError;
}

/** The error in a reply about a failed reservation. A refused call has an `errorCode` instead of the `type`. */
export interface MeetingRoomReservationError {
  type: MeetingRoomReservationErrorType;
  subType?: InventoryErrorSubType | ProcessingErrorSubType | CorporateAccountErrorSubType;
  errorMessage?: string;
}
