import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { isStatus, ReservationStatus } from '../../reservations/reservation-status';
import type {
  BookedDetails,
  BookingDetails,
  DeskBookingRecord,
  RoomBookingRecord,
} from './booking-details.model';

export function isRoom(record: DeskBookingRecord | RoomBookingRecord): record is RoomBookingRecord {
  return 'meetingroominventory' in record;
}

/** The visit is still to come, or going on. */
export function isActive(status: string): boolean {
  return isStatus(
    status,
    ReservationStatus.BOOKED,
    ReservationStatus.VISITED,
    ReservationStatus.ONGOING,
  );
}

/** What the pages of desks and rooms show alike. */
export function commonDetails(
  { _id, workspace, cancellationPolicy }: BookedDetails,
  status: string,
): Pick<
  BookingDetails,
  '_id' | 'status' | 'workspaceName' | 'notes' | 'address' | 'cancellation' | 'isOngoing'
> {
  const { directions, loc, otherInfo = [] } = workspace;
  const isOver = isStatus(
    status,
    ReservationStatus.CANCELLED,
    ReservationStatus.VISITED,
    ReservationStatus.NOSHOW,
    ReservationStatus.COMPLETED,
  );
  return {
    _id,
    status,
    workspaceName: getWorkspaceDisplayName(workspace),
    notes: isOver ? [] : otherInfo,
    address: isActive(status)
      ? {
          address: getFormattedWorkspaceLocation(workspace),
          loc,
          landmark: directions?.landmark,
          connectivityDetails: directions?.connectivityDetails ?? [],
        }
      : null,
    cancellation: cancellationPolicy ?? null,
    isOngoing: isStatus(status, ReservationStatus.BOOKED, ReservationStatus.ONGOING),
  };
}

/** "Book Lamplight again", or less of a place without a name. */
export function withName(before: string, name: string | undefined, after = ''): string {
  return [before, name, after].filter(Boolean).join(' ');
}

export function referencesOf(
  { externalReservation }: BookedDetails,
  sequence: string | number | undefined,
  people: [label: string, name: string | undefined][] = [],
): string[] {
  const lines: [string, string | number | undefined][] = [
    ['Ovra Booking ID', sequence],
    [
      `${externalReservation?.workspaceBrand?.name ?? 'Partner'} Booking ID`,
      externalReservation?.externalReservationId,
    ],
    ...people,
  ];
  return lines.flatMap(([label, value]) => (value ? [`${label}: ${value}`] : []));
}
