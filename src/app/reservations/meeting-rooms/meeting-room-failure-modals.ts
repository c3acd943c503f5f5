/*
 * Turns the error of a failed meeting room booking into the configuration of a status dialog. The
 * error's type and sub-type together select a heading and a description from `TEXTS`, with
 * `UNKNOWN` for all other combinations. A message from the server replaces the description but
 * never the heading. A failed confirmation call takes a separate path and uses the dialog from the
 * checkout code.
 */
import {
  EDIT_BOOKING,
  failureModal,
  getConfirmationHttpErrorModalConfig,
  REFUND_NOTE,
} from '../../checkout/booking-failure-modals';
import { PaymentMode } from '../../checkout/payment.model';
import type { GenericStatusModalConfig } from '../../ui/status-modal/generic-status-modal.model';
import { MeetingRoomReservationErrorType } from '../reservation-errors';
import type { MeetingRoomReservationError } from './meeting-room-reservation.model';

interface FailureTexts {
  heading: string;
  /** Shown when the server sends no message of its own. */
  description: string;
}

const SOLD_OUT = 'Sold Out!';
const TECHNICAL = 'Sorry, your booking did not get confirmed due to technical reasons.';
/**
 * Also used when there is no error object at all.
 */
const UNKNOWN: FailureTexts = { heading: 'Booking Not Confirmed', description: TECHNICAL };

/** The texts by type and sub-type of the error. */
const TEXTS: Partial<Record<string, FailureTexts>> = {
  'INVENTORY SOLD_OUT': {
    heading: SOLD_OUT,
    description:
      'This meeting room is sold out for the selected date. Sorry for the inconvenience, please try again.',
  },
  'INVENTORY EXTERNAL_API': { heading: SOLD_OUT, description: TECHNICAL },
  'INVENTORY UNAVAILABLE': {
    heading: SOLD_OUT,
    description:
      'This meeting room is sold out for the selected slot. Sorry for the inconvenience, please try again.',
  },
  'INVENTORY START_TIME_AFTER_CUTOFF': {
    heading: SOLD_OUT,
    description: 'This meeting room booking start time needs to be updated!',
  },
  'CORPORATE_ACCOUNT LOW_BALANCE': {
    heading: 'Insufficient Balance!',
    description: 'Your credits balance is insufficient. Contact your admin.',
  },
  'PROCESSING_ERROR PAYMENT_FAILED': { heading: 'Booking Not Confirmed!', description: TECHNICAL },
  'PROCESSING_ERROR EXTERNAL_RESERVATION_FAILURE': {
    heading: 'Booking Not Confirmed!',
    description: TECHNICAL,
  },
  'PROCESSING_ERROR NET_AMOUNT_MISMATCH': {
    heading: 'Payment Mismatch',
    description: 'The Payment you are trying to make is not sufficient. Please try again',
  },
  'PROCESSING_ERROR INVALID_PAYMENT_MODE': {
    heading: 'Invalid Payment Mode!',
    description: 'The Selected Payment mode is invalid. Please try again.',
  },
};

export function getMeetingRoomReservationErrorModalConfig(
  error?: MeetingRoomReservationError,
  paymentMode: PaymentMode = PaymentMode.DOVUZEVAVE,
): GenericStatusModalConfig {
  // Must come before the rest. The refund note is added further down, and a booking whose
  // confirmation call failed has not certainly failed, so it must not promise a refund.
  if (error?.type === MeetingRoomReservationErrorType.CONFIRM_API_HTTP_ERROR) {
    return getConfirmationHttpErrorModalConfig();
  }
  // The key is both values with a space between them: `INVENTORY` and `UNAVAILABLE` give
  // "INVENTORY UNAVAILABLE". A missing part becomes the word "undefined", so no error gives
  // "undefined undefined", which is not in the table and leads to `UNKNOWN`. A new entry in
  // `TEXTS` needs exactly this form.
  const { heading, description } = TEXTS[`${error?.type} ${error?.subType}`] ?? UNKNOWN;
  // `||` lets an empty server message fall back to the description. For payment modes other than
  // `INR_PAYMENT`, the condition is false, and spreading false adds no `instruction`.
  return {
    ...failureModal(heading, error?.errorMessage || description, EDIT_BOOKING),
    ...(paymentMode === PaymentMode.INR_PAYMENT && { instruction: REFUND_NOTE }),
    allowOverlayDismiss: true,
  };
}
