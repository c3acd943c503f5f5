import type { Workspace } from '../../catalogue/workspace.model';
import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
  isTavloWorkspaceTemporarilyClosed,
  parseFoodAndBeverageOffer,
} from '../../catalogue/workspaces-parser';
import { hoursOn, timeOfDay } from '../../catalogue/work-hours';
import { formatDate } from '../../core/common/date-format';
import { placeTime } from '../../core/common/place-time';
import { ProductType } from '../../core/constants/product-type';
import { BookingMemberType, BookingMemberTypeLabels } from '../../reservations/booking-member-type';
import { BookingStatus, isStatus, ReservationStatus } from '../../reservations/reservation-status';
import { bookingDateLabel, parseStatusData, updateStatus } from '../booking-labels';
import { commonDetails, isActive, referencesOf, withName } from './booking-blocks';
import type { BookingDetails, DeskBookingRecord, MemberRow } from './booking-details.model';

export function toDeskDetails(record: DeskBookingRecord, now = Date.now()): BookingDetails {
  const { _id, workspace, members = [], reservationDate } = record;
  const status = updateStatus(record.status, reservationDate, now);
  const isClosed = isTavloWorkspaceTemporarilyClosed(workspace);
  const hours = hoursOn(workspace.workHours, placeTime(reservationDate));
  return {
    ...commonDetails(record, status),
    product: ProductType.INDIVIDUAL,
    chip: parseStatusData(status),
    date: bookingDateLabel(reservationDate, now),
    references: referencesOf(record, record.sequenceNum, [
      ['Booking by', record.bookedBy?.name],
      ['Cancelled by', record.cancelledBy?.name],
    ]),
    place: {
      heading: getWorkspaceDisplayName(workspace),
      lines: [workspace.spaceType?.toUpperCase() ?? '', getFormattedWorkspaceLocation(workspace)],
      hours: hours && `${timeOfDay(hours.startTime)} to ${timeOfDay(hours.endTime)}`,
      imageUrl: workspace.spaceImage?.url,
      linkLabel: 'See workspace details',
      link: { commands: ['/tavlo/workspaces/details', workspace.slug], state: { workspace } },
      closedNote: isClosed ? 'This space is temporarily closed' : undefined,
    },
    share: { id: record.batchId ?? '', label: 'Share details' },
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
      : null,
    visit: status === BookingStatus.COMPLETED ? { ...record, user: members[0] } : null,
    hoursNote: isActive(status) ? hoursNote(workspace, reservationDate) : null,
    food: isActive(status) ? foodOf(workspace) : null,
    equipments: [],
    amenities: workspace.tavloworkspace?.amenities
      ? {
          workspaceId: workspace._id,
          included: workspace.tavloworkspace.amenities.included ?? [],
          missing: workspace.tavloworkspace.amenities.notIncluded ?? [],
        }
      : null,
    charges: {
      transaction: record.transaction?.BOOKING,
      link: { commands: ['/bookings/details', _id, 'summary'] },
    },
    policy: { commands: ['/tavlo/workspaces/policy/cancellation', workspace._id] },
    bookAgain: isStatus(
      status,
      ReservationStatus.COMPLETED,
      ReservationStatus.CANCELLED,
      ReservationStatus.NOSHOW,
    )
      ? {
          label: isClosed ? 'Explore other Workspaces' : withName('Book', workspace.name, 'again'),
          link: {
            commands: isClosed ? ['/tabs/feed'] : ['/tavlo/book', workspace._id],
          },
        }
      : null,
    helpText: `${withName('Have questions or facing issues with your booking', workspace.name && `at ${workspace.name}`)}?`,
  };
}

function foodOf({ spaceType, offersNew, menuImages = [] }: Workspace): BookingDetails['food'] {
  const offers = parseFoodAndBeverageOffer(offersNew);
  return spaceType?.toLowerCase() === 'workcafe' && offers.offers.length
    ? { ...offers, menuImages }
    : null;
}

function toMemberRow({
  _id = '',
  name = '',
  email,
  phone,
  type = BookingMemberType.SELF,
  reservation,
}: NonNullable<DeskBookingRecord['members']>[number]): MemberRow {
  const isCancelled = isStatus(reservation?.status ?? '', ReservationStatus.CANCELLED);
  return {
    _id: reservation?._id ?? _id,
    name,
    email,
    phone,
    typeLabel: BookingMemberTypeLabels[type],
    isCancelled,
    otp: isCancelled ? undefined : reservation?.otp,
  };
}

function hoursNote({ modifiedWorkHour }: Workspace, date: string): string | null {
  const { startTime, endTime } = modifiedWorkHour ?? {};
  return startTime === undefined || endTime === undefined
    ? null
    : `Important: The space will be operational from ${timeOfDay(startTime)} to ${timeOfDay(endTime)} on ${formatDate(placeTime(date), 'dddd (DD MMM YYYY)')}`;
}
