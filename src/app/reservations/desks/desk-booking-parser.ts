import { getWorkspaceDisplayName, isPremier } from '../../catalogue/workspaces-parser';
import type {
  GroupedWorkHours,
  WorkHours,
  Workspace,
  WorkspaceAddress,
  WorkspaceImage,
} from '../../catalogue/workspace.model';
import { type DateValue, formatDate, formatTime } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import { BookingMemberType, BookingMemberTypeLabels } from '../booking-member-type';
import { ReservationDateStatus } from '../../catalogue/reservation-date-status';
import { isStatus, ReservationStatus } from '../../core/constants/reservation-status';
import {
  type BookingMember,
  type BookingSuccessDetails,
  type Colleague,
  ColleagueIneligibilityLabels,
  ColleagueIneligibilityReason,
  type DeskPrebookingCalendarDate,
  type DeskPrebookingSummary,
  type MemberReservation,
  type MemberReservationCancellation,
  type PolicyBlock,
} from './desk-prebooking.model';

/** The functions in this file turn the server's records into what the pages about desk bookings show. */

export interface PrebookingWorkspaceData extends Workspace {
  displayName: string;
  isFreeTrialAllowed: boolean;
  groupedWorkHours: GroupedWorkHours[];
  isPremier: boolean;
}

export interface ParsedDeskBookingInitiateConfig extends DeskPrebookingSummary {
  workspace: PrebookingWorkspaceData;
}

export function parseDeskBookingInitiateConfig(
  summary: DeskPrebookingSummary,
): ParsedDeskBookingInitiateConfig {
  const { workspace, isFreeTrial } = summary.deskPrebooking;
  return {
    ...summary,
    workspace: {
      ...workspace,
      displayName: getWorkspaceDisplayName(workspace),
      isFreeTrialAllowed: isFreeTrial ?? false,
      groupedWorkHours: workspace.tavloworkspace?.groupedWorkHours ?? [],
      isPremier: isPremier(workspace.tavloworkspace),
    },
  };
}

const dayKey = (date: DateValue) => formatDate(workspaceTime(date), 'DD-MM-YYYY');

/** Returns the chosen dates that can still be booked. */
export function getParsedSelectedCalendarDates(
  calendar: readonly DeskPrebookingCalendarDate[],
  dates: readonly string[],
): DeskPrebookingCalendarDate[] {
  const chosen = new Set(dates.map(dayKey));
  return calendar.filter(
    ({ date, status }) => status === ReservationDateStatus.AVAILABLE && chosen.has(dayKey(date)),
  );
}

export interface CheckboxRow {
  name: string;
  isChecked: boolean;
  disabled: boolean;
}

export interface ParsedColleague extends Colleague {
  checkboxConfig: CheckboxRow;
  /** Why the colleague cannot be added. */
  ineligibleLabel?: string;
}

export function parseCorporateColleagues(
  colleagues: readonly Colleague[],
  selected: readonly BookingMember[] = [],
): ParsedColleague[] {
  const selectedIds = new Set(selected.map(({ _id }) => _id));
  return colleagues.map((colleague) => {
    const { _id, name, eligibility } = colleague;
    const { isEligible = true, reason } = eligibility ?? {};
    if (isEligible) {
      return {
        ...colleague,
        checkboxConfig: { name, isChecked: selectedIds.has(_id), disabled: false },
      };
    }
    const { code, message } = reason ?? {};
    return {
      ...colleague,
      checkboxConfig: {
        name,
        isChecked: code === ColleagueIneligibilityReason.BOOKING_ALREADY_EXISTS,
        disabled: true,
      },
      ineligibleLabel: message || (code && ColleagueIneligibilityLabels[code]),
    };
  });
}

export interface ParsedBookingSuccessData {
  members: BookingMember[];
  workspace: {
    _id: string;
    spaceImage?: WorkspaceImage;
    displayName: string;
    address: string;
    workHours?: WorkHours;
  };
  reservations: { _id: string; date: string; formattedTime: string }[];
  addressData: { show: boolean; addressObj: WorkspaceAddress };
  cancellationPolicy?: PolicyBlock;
}

/** Returns the usual opening hours on the weekday of a date. Empty if there are none. */
export function hoursLabelOn(workHours: WorkHours | undefined, date: DateValue): string {
  const hours = workHours?.[workspaceTime(date).getDay()];
  const clock = (minutes: number) => formatTime(minutes, 'hh:mm A');
  return hours ? `${clock(hours.startTime)} - ${clock(hours.endTime)}` : '';
}

export function parseBookingSuccessResponse({
  workspace,
  members,
  reservations,
  cancellationPolicy,
}: BookingSuccessDetails): ParsedBookingSuccessData {
  const { address, loc, directions, workHours } = workspace;
  return {
    members: members ?? [],
    workspace: {
      _id: workspace._id,
      spaceImage: workspace.spaceImage,
      displayName: getWorkspaceDisplayName(workspace),
      address: [workspace.location, workspace.city].join(', '),
      workHours,
    },
    reservations: (reservations ?? []).map(({ _id, reservationDate }) => ({
      _id,
      date: reservationDate,
      formattedTime: hoursLabelOn(workHours, reservationDate),
    })),
    addressData: {
      show: true,
      addressObj: {
        address,
        loc,
        connectivityDetails: directions?.connectivityDetails ?? [],
        landmark: directions?.landmark,
      },
    },
    cancellationPolicy,
  };
}

export interface ParsedMemberReservation extends MemberReservation {
  typeLabel: string;
}

/** Returns the reservations that are still booked, and those that are cancelled. The member's own comes first. */
export function parseMemberReservationCancellation({
  reservation,
  otherReservations = [],
}: MemberReservationCancellation): {
  active: ParsedMemberReservation[];
  cancelled: ParsedMemberReservation[];
} {
  const { _id, type = BookingMemberType.SELF, guestReservations = [] } = reservation ?? {};
  const all = [
    ...(_id ? [{ ...reservation, _id, type }] : []),
    ...otherReservations,
    ...guestReservations,
  ].map((member) => ({ ...member, typeLabel: BookingMemberTypeLabels[member.type] }));
  return {
    active: all.filter(({ status }) => isStatus(status, ReservationStatus.BOOKED)),
    cancelled: all.filter(({ status }) => isStatus(status, ReservationStatus.CANCELLED)),
  };
}
