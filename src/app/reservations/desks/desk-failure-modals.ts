import { formatDate } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import {
  EDIT_BOOKING,
  failureModal,
  getConfirmationHttpErrorModalConfig,
  getDefaultReservationErrorModalConfig,
  ReservationModalAction,
} from '../../checkout/booking-failure-modals';
import { ButtonFill } from '../../core/constants/ui';
import type { GenericStatusModalConfig } from '../../ui/status-modal/generic-status-modal.model';
import { DeskReservationErrorMessages } from '../reservation-error-messages';
import { DeskReservationErrorCode, type DeskReservationError } from './desk-prebooking.model';

/** How the app shows a refusal to the member. */
interface Refusal {
  /** `words` is the server's own message, if it has sent one. */
  modal: (words?: string) => GenericStatusModalConfig;
  isOtherDatePossible?: boolean;
  /** Why the member cannot book any date. The booking page shows this text instead of the modal. */
  notBookableReason?: string;
}

const notConfirmed = getDefaultReservationErrorModalConfig;

const REFUSALS: Record<DeskReservationErrorCode, Refusal> = {
  INVENTORY: {
    modal: (words = 'Space is sold out') => failureModal('Sold Out!', words, EDIT_BOOKING),
    isOtherDatePossible: true,
  },
  USER_ACCOUNT: {
    modal: (
      words = 'You already have a booking at this workspace for the selected date. Please try another date',
    ) => failureModal('Booking already exists!', words, EDIT_BOOKING),
    isOtherDatePossible: true,
  },
  TEAM_POLICY: { modal: notConfirmed, notBookableReason: DeskReservationErrorMessages.teamPolicy },
  USER_BLACKLISTED: {
    modal: notConfirmed,
    notBookableReason: DeskReservationErrorMessages.userBlacklisted,
  },
  CONFIRM_API_HTTP_ERROR: { modal: getConfirmationHttpErrorModalConfig },
  USER: { modal: notConfirmed },
  PROCESSING_ERROR: { modal: notConfirmed },
  OTHER: { modal: notConfirmed },
};

const dayAndMonth = (date: string) => formatDate(workspaceTime(date), 'DD MMM');

/** Treats an unknown code like `OTHER`, because a newer server may send more codes. */
const refusalOf = (error?: DeskReservationError): Refusal =>
  (REFUSALS as Partial<typeof REFUSALS>)[error?.errorCode ?? 'OTHER'] ?? REFUSALS.OTHER;

export function notBookableReasonOf(error?: DeskReservationError): string | undefined {
  return refusalOf(error).notBookableReason;
}

/** Returns the date that the server offers in place of the refused one. */
export function nextAvailableDateOf(error?: DeskReservationError): string | undefined {
  return refusalOf(error).isOtherDatePossible
    ? error?.addInfo?.retry?.nextAvailableDate
    : undefined;
}

/** `isFirstCreation` is true when a new prebooking was refused, and false when a later step was refused. */
export function getDeskReservationErrorModalConfig(
  error?: DeskReservationError,
  isFirstCreation = false,
): GenericStatusModalConfig {
  const { modal, isOtherDatePossible } = refusalOf(error);
  const config = modal(error?.errorMessage || undefined);
  const dates = (error?.addInfo?.dates ?? []).map(dayAndMonth).join(', ');
  if (!isFirstCreation || !isOtherDatePossible) {
    // List the refused dates, so that the member knows which ones to change.
    return dates ? { ...config, instruction: dates } : config;
  }
  const next = nextAvailableDateOf(error);
  if (!next) {
    const explore = { id: ReservationModalAction.FEED, label: 'Explore Other Workspaces' };
    return { ...config, buttonConfigs: [explore] };
  }
  if (error?.errorCode !== DeskReservationErrorCode.INVENTORY) {
    return config;
  }
  return {
    ...config,
    description: `Space is sold out for ${dates}. Selecting the available date ${dayAndMonth(next)} for you.`,
  };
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
