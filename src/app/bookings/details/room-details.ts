import {
  getFormattedWorkspaceLocation,
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
  isMeetingRoomWorkspaceTemporarilyClosed,
} from '../../catalogue/workspaces-parser';
import { ProductType } from '../../core/constants/product-type';
import { formatTime } from '../../core/common/date-format';
import { slotLabel } from '../../reservations/meeting-rooms/slot-label';
import { isStatus, ReservationStatus } from '../../reservations/reservation-status';
import { bookingDateLabel, parseStatusData } from '../booking-labels';
import { commonDetails, referencesOf, withName } from './booking-blocks';
import type { BookingDetails, RoomBookingRecord } from './booking-details.model';

export function toRoomDetails(record: RoomBookingRecord, now = Date.now()): BookingDetails {
  const { _id, workspace, bookingStatus: status = '', reservationDate, slot } = record;
  const room = record.meetingroominventory;
  const { capacity } = room;
  const isClosed = isMeetingRoomWorkspaceTemporarilyClosed(workspace);
  const isOver = isStatus(
    status,
    ReservationStatus.COMPLETED,
    ReservationStatus.NOSHOW,
    ReservationStatus.CANCELLED,
  );
  const name = getWorkspaceDisplayName(workspace);
  return {
    ...commonDetails(record, status),
    product: ProductType.MEETING_ROOM,
    chip: status ? parseStatusData(status) : undefined,
    date: bookingDateLabel(reservationDate, now),
    time: slot && slotLabel(slot),
    references: referencesOf(record, record.sequenceNumber),
    place: {
      heading: getMeetingRoomSeaterLabel([room]),
      lines: [name, getFormattedWorkspaceLocation(workspace)],
      hours: slot?.startTimeInMinutes
        ? `${formatTime(slot.startTimeInMinutes)} to ${formatTime(slot.endTimeInMinutes)}`
        : undefined,
      imageUrl: room.images?.[0]?.url,
      linkLabel: 'See meeting room details',
      link: {
        commands: ['/meeting-room', workspace.slug],
        queryParams: { capacity },
        state: { workspace: { ...workspace, meetingroominventories: [room] } },
      },
      closedNote: isClosed ? 'This meeting room is temporarily closed' : undefined,
    },
    share: isStatus(status, ReservationStatus.CANCELLED, ReservationStatus.NOSHOW)
      ? null
      : { id: _id, label: 'Share Booking Details' },
    members: null,
    addMembers: null,
    visit: null,
    hoursNote: null,
    food: null,
    amenities: null,
    equipments: (room.equipments ?? []).map(({ title, icon }) => ({ title, iconUrl: icon?.url })),
    charges: {
      transaction: record.transaction?.BOOKING,
      link: { commands: ['/meeting-room/bookings/details', _id, 'summary'] },
    },
    policy: {
      commands: ['/meeting-room/workspaces/policy/cancellation', workspace._id, capacity],
    },
    bookAgain: isOver
      ? {
          label: isClosed ? 'Explore other Meeting Rooms' : withName('Book', name, 'again'),
          link: {
            commands: isClosed ? ['/tabs/feed'] : ['/meeting-room/book', workspace._id, capacity],
          },
        }
      : null,
    helpText: `${withName('Got concerns about booking', name)}?`,
  };
}
