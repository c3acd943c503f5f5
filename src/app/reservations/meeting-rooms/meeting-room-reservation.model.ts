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

/** Minutes from midnight at the workspace. */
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
  /** Who booked it. */
  user?: { name?: string; image?: { src?: string } };
}

export interface ReservationConfig {
  /** False when this member can book none of the rooms. */
  bookable?: boolean;
  /** The shortest booking, and the step by which it grows. */
  minDuration?: number;
  error?: { type: RoomListErrorType; subType?: RoomListErrorSubType };
}

/** The rooms of one size on one day. */
export interface MeetingRoomBookingData {
  reservationConfig?: ReservationConfig;
  workspace: Workspace;
  cancellationPolicy?: PolicyBlock;
}

export interface MeetingRoomReservationInitiateRequest {
  details: { inventoryId?: string; date: string; slot: ReservationSlot };
}

/** In credits. */
export interface MeetingRoomPricing {
  hours: number;
  pricePerHour?: number;
  rackPricePerHour?: number;
  /** Before the coupon. */
  sellingAmount?: number;
  discount?: number;
  netAmount?: number;
  appliedCoupon?: { couponConfig: CouponConfig };
}

export interface MeetingRoomReservationSummary {
  reservation: MeetingRoomReservation;
  pricing: MeetingRoomPricing;
  cancellationPolicy?: PolicyBlock;
  /** The reservation has failed. */
  error?: MeetingRoomReservationError;
}

/** As the server calls it: in a refusal its type is the error's code. */
export interface MeetingRoomReservationError {
  type: MeetingRoomReservationErrorType;
  subType?: InventoryErrorSubType | ProcessingErrorSubType | CorporateAccountErrorSubType;
  errorMessage?: string;
}
