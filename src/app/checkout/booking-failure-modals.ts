import { CommonIconsUrls } from '../core/constants/common-icons';
import type { ButtonConfig } from '../ui/button/button-config.model';
import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import { PaymentErrorMessages } from './payment-error-messages';

/** Ids of buttons in messages about bookings and payments. */
export const ReservationModalAction = {
  CLOSE_MODAL: 'CLOSE_MODAL',
  FEED: 'FEED',
  BOOKINGS_TAB: 'BOOKINGS_TAB',
} as const;
export type ReservationModalAction =
  (typeof ReservationModalAction)[keyof typeof ReservationModalAction];

/** The reason that analytics gets for a failed booking if the app has no better one. */
export const UNKNOWN_ERROR_REASON = 'UNKNOWN_ERROR';

export const EDIT_BOOKING: ButtonConfig = {
  id: ReservationModalAction.CLOSE_MODAL,
  label: 'Edit Booking',
};

/** Shown when an order that was paid for in rupees fails. */
export const REFUND_NOTE =
  'If your payment got deducted, the amount will get refunded to your source account and will reflect in 5-7 business days.';

export function failureModal(
  heading: string,
  description: string,
  button: ButtonConfig,
): GenericStatusModalConfig {
  return {
    iconUrl: CommonIconsUrls.FAILURE_ORANGE,
    tone: 'warning',
    heading,
    description,
    buttonConfigs: [button],
    allowOverlayDismiss: false,
  };
}

export function getDefaultReservationErrorModalConfig(message?: string): GenericStatusModalConfig {
  return failureModal(
    'Booking Not Confirmed',
    message ||
      'Sorry, your booking couldn’t be completed due to technical issues. Please try again.',
    EDIT_BOOKING,
  );
}

/** The message about a payment that was refused, or that the server has not confirmed yet. */
export function getPaymentErrorModalConfig(message?: string): GenericStatusModalConfig {
  const goHome = { id: ReservationModalAction.FEED, label: 'Go to home' };
  const description = message || PaymentErrorMessages.reservationPaymentFailure;
  return failureModal('Booking Not Confirmed', description, goHome);
}

/** The message when nobody knows whether there is a booking, for example because the answer got lost. */
export function getConfirmationHttpErrorModalConfig(): GenericStatusModalConfig {
  return failureModal(
    'Booking status in progress',
    'Please check "Bookings" tab for more details. If booking failed, please re-try in sometime',
    { id: ReservationModalAction.BOOKINGS_TAB, label: 'Check booking details' },
  );
}
