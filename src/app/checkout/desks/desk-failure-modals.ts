import { formatDate } from '../../core/common/date-format';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ReservationModalAction } from '../../core/constants/reservation-errors';
import { ButtonFill } from '../../core/constants/ui';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import type { GenericStatusModalConfig } from '../../ui/status-modal/generic-status-modal.model';
import { modalDescription, successHeading, warningHeading } from '../status-modal-texts';
import { DeskReservationErrorCode, type DeskReservationError } from './desk-prebooking.model';

const EDIT_BOOKING: ButtonConfig = {
  id: ReservationModalAction.CLOSE_MODAL,
  label: 'Edit Booking',
};
const EXPLORE: ButtonConfig = {
  id: ReservationModalAction.FEED,
  label: 'Explore Other Workspaces',
};

const dayAndMonth = (date: string) => formatDate(date, 'DD MMM');

export function nextAvailableDateOf(error?: DeskReservationError): string | undefined {
  return error?.addInfo?.retry?.nextAvailableDate;
}

function failureModal(
  heading: string,
  description: string,
  button: ButtonConfig,
): GenericStatusModalConfig {
  return {
    iconUrl: CommonIconsUrls.FAILURE_ORANGE,
    heading: warningHeading(heading),
    description: modalDescription(description),
    buttonConfigs: [button],
    allowOverlayDismiss: false,
  };
}

/** The first attempt ends at other workspaces, unless the server has another date to offer. */
const wayOut = (error: DeskReservationError, isFirstCreation: boolean) =>
  isFirstCreation && !nextAvailableDateOf(error) ? EXPLORE : EDIT_BOOKING;

export function getDefaultReservationErrorModalConfig(message?: string): GenericStatusModalConfig {
  return failureModal(
    'Booking Not Confirmed',
    message ||
      'Sorry, your booking couldn’t be completed due to technical issues. Please try again.',
    EDIT_BOOKING,
  );
}

export function getInventoryErrorModal(
  error: DeskReservationError,
  isFirstCreation = false,
): GenericStatusModalConfig {
  const next = nextAvailableDateOf(error);
  const soldOut = (error.addInfo?.dates ?? []).map(dayAndMonth).join(', ');
  return failureModal(
    'Sold Out!',
    isFirstCreation && next
      ? `Space is sold out for ${soldOut}. Selecting the available date ${dayAndMonth(next)} for you.`
      : error.errorMessage || 'Space is sold out',
    wayOut(error, isFirstCreation),
  );
}

export function getUserAccountErrorModal(
  error: DeskReservationError,
  isFirstCreation = false,
): GenericStatusModalConfig {
  return failureModal(
    'Booking already exists!',
    error.errorMessage ||
      'You already have a booking at this workspace for the selected date. Please try another date',
    wayOut(error, isFirstCreation),
  );
}

/** The booking may exist: the answer got lost. */
export function getConfirmationHttpErrorModalConfig(): GenericStatusModalConfig {
  return failureModal(
    'Booking status in progress',
    'Please check "Bookings" tab for more details. If booking failed, please re-try in sometime',
    { id: ReservationModalAction.BOOKINGS_TAB, label: 'Check booking details' },
  );
}

/** `isFirstCreation`: the booking page could not even begin. */
export function getDeskReservationErrorModalConfig(
  error?: DeskReservationError,
  isFirstCreation = false,
): GenericStatusModalConfig {
  switch (error?.errorCode) {
    case DeskReservationErrorCode.INVENTORY:
      return getInventoryErrorModal(error, isFirstCreation);
    case DeskReservationErrorCode.USER_ACCOUNT:
      return getUserAccountErrorModal(error, isFirstCreation);
    case DeskReservationErrorCode.CONFIRM_API_HTTP_ERROR:
      return getConfirmationHttpErrorModalConfig();
    default:
      return getDefaultReservationErrorModalConfig(error?.errorMessage);
  }
}

export function selflessBookingWarningModalConfig(): GenericStatusModalConfig {
  return {
    iconUrl: CommonIconsUrls.PARTIAL_SUCCESS,
    heading: successHeading('Booking for someone else ?'),
    description: modalDescription('You are not added in the booking. Do you want to proceed ?'),
    buttonConfigs: [
      { id: 'CANCEL', label: 'No, add me back', fill: ButtonFill.OUTLINE },
      { id: 'CONFIRM', label: 'Yes, exclude me' },
    ],
  };
}
