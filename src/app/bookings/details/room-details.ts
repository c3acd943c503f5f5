import {
  getFormattedWorkspaceLocation,
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
  isMeetingRoomWorkspaceTemporarilyClosed,
} from '../../catalogue/workspaces-parser';
import { ProductType } from '../../core/constants/product-type';
import { isStatus, ReservationStatus, stateOf } from '../../core/constants/reservation-status';
import { formatTime } from '../../core/time/date-format';
import { slotLabel } from '../../reservations/meeting-rooms/slot-label';
import { bookingDateLabel, roomNameOf, withName } from '../booking-labels';
import { commonDetails, referencesOf } from './booking-blocks';
import type { BookingDetails, RoomBookingRecord } from './booking-details.model';

export function toRoomDetails(record: RoomBookingRecord, now = Date.now()): BookingDetails {
  const { _id, workspace, bookingStatus: status = '', reservationDate, slot } = record;
  const { meetingroominventory: room, sequenceNumber } = record;
  const sizes = room?.capacity ? [room.capacity] : [];
  const isClosed = isMeetingRoomWorkspaceTemporarilyClosed(workspace);
  const name = getWorkspaceDisplayName(workspace);
  return {
    ...commonDetails(record, status),
    product: ProductType.MEETING_ROOM,
    date: bookingDateLabel(reservationDate, now),
    time: slot && slotLabel(slot),
    references: referencesOf(record, sequenceNumber),
    place: {
      heading: getMeetingRoomSeaterLabel(room ? [room] : []),
      lines: [roomNameOf(room), name, getFormattedWorkspaceLocation(workspace)],
      hours: slot?.startTimeInMinutes
        ? `${formatTime(slot.startTimeInMinutes)} to ${formatTime(slot.endTimeInMinutes)}`
        : undefined,
      imageUrl: room?.images?.[0]?.url,
      linkLabel: 'See meeting room details',
      link: {
        commands: ['/meeting-room', workspace.slug],
        queryParams: { capacity: room?.capacity },
        state: { workspace: { ...workspace, meetingroominventories: room && [room] } },
      },
      closedNote: isClosed ? 'This meeting room is temporarily closed' : undefined,
    },
    share: isStatus(status, ReservationStatus.CANCELLED, ReservationStatus.NOSHOW)
      ? undefined
      : {
          product: ProductType.MEETING_ROOM,
          bookingSuccessId: _id,
          buttonConfig: { label: 'Share Booking Details' },
        },
    equipments: room?.equipments?.map(({ title, icon }) => ({ title, iconUrl: icon?.url })),
    charges: { commands: ['/meeting-room/bookings/details', _id, 'summary'] },
    policy: {
      commands: ['/meeting-room/workspaces/policy/cancellation', workspace._id, ...sizes],
    },
    bookAgain:
      stateOf(status).phase !== 'over'
        ? undefined
        : sizes.length && !isClosed
          ? {
              label: withName('Book', name, 'again'),
              link: { commands: ['/meeting-room/book', workspace._id, ...sizes] },
            }
          : { label: 'Explore other Meeting Rooms', link: { commands: ['/tabs/feed'] } },
    helpText: `${withName('Got concerns about booking', name)}?`,
  };
}
