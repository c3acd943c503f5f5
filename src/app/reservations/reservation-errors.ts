/** Why a booking cannot be cancelled. */
export const ReservationErrorCode = {
  NOT_OWN_RESERVATION: 'NOT_OWN_RESERVATION',
  INVALID_RESERVATION_STATUS: 'INVALID_RESERVATION_STATUS',
  RESERVATION_NOT_FOUND: 'RESERVATION_NOT_FOUND',
  BOOKING_ALREADY_CANCELLED: 'BOOKING_ALREADY_CANCELLED',
  CANCELLATION_WINDOW_EXPIRED: 'CANCELLATION_WINDOW_EXPIRED',
} as const;
export type ReservationErrorCode = (typeof ReservationErrorCode)[keyof typeof ReservationErrorCode];

/** Why a meeting room could not be booked. The sub-types below give the details. */
export const MeetingRoomReservationErrorType = {
  INVENTORY: 'INVENTORY',
  TEAM_POLICY: 'TEAM_POLICY',
  CORPORATE_ACCOUNT: 'CORPORATE_ACCOUNT',
  PROCESSING_ERROR: 'PROCESSING_ERROR',
  /** Set by the app when nobody knows whether there is a booking, for example after a lost answer. */
  CONFIRM_API_HTTP_ERROR: 'CONFIRM_API_HTTP_ERROR',
} as const;
export type MeetingRoomReservationErrorType =
  (typeof MeetingRoomReservationErrorType)[keyof typeof MeetingRoomReservationErrorType];

export const InventoryErrorSubType = {
  SOLD_OUT: 'SOLD_OUT',
  UNAVAILABLE: 'UNAVAILABLE',
  EXTERNAL_API: 'EXTERNAL_API',
  START_TIME_AFTER_CUTOFF: 'START_TIME_AFTER_CUTOFF',
} as const;
export type InventoryErrorSubType =
  (typeof InventoryErrorSubType)[keyof typeof InventoryErrorSubType];

export const ProcessingErrorSubType = {
  PAYMENT_FAILED: 'PAYMENT_FAILED',
  NET_AMOUNT_MISMATCH: 'NET_AMOUNT_MISMATCH',
  EXTERNAL_RESERVATION_FAILURE: 'EXTERNAL_RESERVATION_FAILURE',
  INVALID_PAYMENT_MODE: 'INVALID_PAYMENT_MODE',
} as const;
export type ProcessingErrorSubType =
  (typeof ProcessingErrorSubType)[keyof typeof ProcessingErrorSubType];

export const CorporateAccountErrorSubType = {
  LOW_BALANCE: 'LOW_BALANCE',
} as const;
export type CorporateAccountErrorSubType =
  (typeof CorporateAccountErrorSubType)[keyof typeof CorporateAccountErrorSubType];
