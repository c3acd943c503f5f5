import { formatDate } from '../../core/common/date-format';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import {
  EDIT_BOOKING,
  failureModal,
  getConfirmationHttpErrorModalConfig,
  getDefaultReservationErrorModalConfig,
  ReservationModalAction,
} from '../../checkout/booking-failure-modals';
import { ButtonFill } from '../../core/constants/ui';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import type { GenericStatusModalConfig } from '../../ui/status-modal/generic-status-modal.model';
import { DeskReservationErrorCode, type DeskReservationError } from './desk-prebooking.model';

const EXPLORE: ButtonConfig = {
  id: ReservationModalAction.FEED,
  label: 'Explore Other Workspaces',
};

const dayAndMonth = (date: string) => formatDate(date, 'DD MMM');

export function nextAvailableDateOf(error?: DeskReservationError): string | undefined {
  return error?.addInfo?.retry?.nextAvailableDate;
}

/** The first attempt ends at other workspaces, unless the server has another date to offer. */
const wayOut = (error: DeskReservationError, isFirstCreation: boolean) =>
  isFirstCreation && !nextAvailableDateOf(error) ? EXPLORE : EDIT_BOOKING;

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
    heading: 'Booking for someone else ?',
    description: 'You are not added in the booking. Do you want to proceed ?',
    buttonConfigs: [
      { id: 'CANCEL', label: 'No, add me back', fill: ButtonFill.OUTLINE },
      { id: 'CONFIRM', label: 'Yes, exclude me' },
    ],
  };
}
