import type { DayWorkHours, Workspace } from '../../catalogue/workspace.model';
import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
  isTavloWorkspaceTemporarilyClosed,
  parseFoodAndBeverageOffer,
} from '../../catalogue/workspaces-parser';
import { hoursOn, timeOfDay } from '../../catalogue/work-hours';
import { formatDate } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import { ProductType } from '../../core/constants/product-type';
import {
  BookingStatus,
  isStatus,
  ReservationStatus,
  stateOf,
} from '../../core/constants/reservation-status';
import { ButtonFill, IconSlot, UiSize } from '../../core/constants/ui';
import { BookingMemberType, BookingMemberTypeLabels } from '../../reservations/booking-member-type';
import { bookingDateLabel, updateStatus, withName } from '../booking-labels';
import { commonDetails, isBeforeEnd, referencesOf } from './booking-blocks';
import type { BookingDetails, DeskBookingRecord, MemberRow } from './booking-details.model';

export function toDeskDetails(record: DeskBookingRecord, now = Date.now()): BookingDetails {
  const { _id, workspace, members = [], reservationDate } = record;
  const status = updateStatus(record.status, reservationDate, now);
  const isClosed = isTavloWorkspaceTemporarilyClosed(workspace);
  const day = workspaceTime(reservationDate);
  const hours = hoursIn(workspace.modifiedWorkHour) ?? hoursIn(hoursOn(workspace.workHours, day));
  return {
    ...commonDetails(record, status),
    product: ProductType.INDIVIDUAL,
    date: bookingDateLabel(reservationDate, now),
    references: referencesOf(record, record.sequenceNum, [
      ['Booking by', record.bookedBy?.name],
      ['Cancelled by', record.cancelledBy?.name],
    ]),
    place: {
      heading: getWorkspaceDisplayName(workspace),
      lines: [workspace.spaceType?.toUpperCase() ?? '', getFormattedWorkspaceLocation(workspace)],
      hours: hours?.join(' to '),
      imageUrl: workspace.spaceImage?.url,
      linkLabel: 'See workspace details',
      link: { commands: ['/tavlo/workspaces/details', workspace.slug], state: { workspace } },
      closedNote: isClosed ? 'This space is temporarily closed' : undefined,
    },
    share: {
      product: ProductType.INDIVIDUAL,
      bookingSuccessId: record.batchId,
      buttonConfig: {
        label: 'Share details',
        fill: ButtonFill.CLEAR,
        iconSlot: IconSlot.START,
        size: UiSize.DEFAULT,
        iconStyle: {},
        expand: undefined,
      },
    },
    members: members.map(toMemberRow),
    addMembers: record.canAddMembers
      ? {
          commands: [
            '/tavlo/book',
            workspace._id,
            'add-members',
            record.selectedAccount ?? ProductType.INDIVIDUAL,
          ],
          queryParams: { selectedDate: reservationDate },
        }
      : undefined,
    visit: status === BookingStatus.COMPLETED ? { ...record, user: members[0] } : undefined,
    hoursNote: isBeforeEnd(status) ? hoursNote(workspace, day) : undefined,
    food: isBeforeEnd(status) ? foodOf(workspace) : undefined,
    amenities: workspace.tavloworkspace?.amenities && {
      sectionHeading: 'Amenities & details',
      includedAmenities: workspace.tavloworkspace.amenities.included,
      notIncludedAmenities: workspace.tavloworkspace.amenities.notIncluded,
      workspaceId: workspace._id,
      product: ProductType.INDIVIDUAL,
    },
    charges: { commands: ['/bookings/details', _id, 'summary'] },
    policy: { commands: ['/tavlo/workspaces/policy/cancellation', workspace._id] },
    bookAgain:
      stateOf(status).phase === 'over'
        ? {
            label: isClosed
              ? 'Explore other Workspaces'
              : withName('Book', workspace.name, 'again'),
            link: { commands: isClosed ? ['/tabs/feed'] : ['/tavlo/book', workspace._id] },
          }
        : undefined,
    helpText: `${withName('Have questions or facing issues with your booking', workspace.name && `at ${workspace.name}`)}?`,
  };
}

function foodOf({ spaceType, offersNew, menuImages = [] }: Workspace): BookingDetails['food'] {
  const offers = parseFoodAndBeverageOffer(offersNew);
  return spaceType?.toLowerCase() === 'workcafe' && offers.offers.length
    ? { ...offers, menuImages }
    : undefined;
}

function toMemberRow({
  _id = '',
  name = '',
  email,
  phone,
  type = BookingMemberType.SELF,
  reservation,
}: NonNullable<DeskBookingRecord['members']>[number]): MemberRow {
  return {
    _id,
    name,
    email,
    phone,
    typeLabel: BookingMemberTypeLabels[type],
    isCancelled: isStatus(reservation?.status, ReservationStatus.CANCELLED),
    otp: reservation?.otp,
  };
}

/** Returns the opening and the closing time, or undefined when one of them is unknown. */
function hoursIn({ startTime, endTime }: Partial<DayWorkHours> = {}): string[] | undefined {
  return startTime === undefined || endTime === undefined
    ? undefined
    : [timeOfDay(startTime), timeOfDay(endTime)];
}

function hoursNote({ modifiedWorkHour }: Workspace, day: Date): string | undefined {
  const hours = hoursIn(modifiedWorkHour)?.map((time) => `<b>${time}</b>`);
  return (
    hours &&
    `Important: The space will be operational from ${hours.join(' to ')} on <b>${formatDate(day, 'dddd (DD MMM YYYY)')}</b>`
  );
}
