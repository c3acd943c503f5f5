import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { isStatus, ReservationStatus, stateOf } from '../../core/constants/reservation-status';
import { instructionsFor, parseStatusData } from '../booking-labels';
import type { BookedDetails, BookingDetails } from './booking-details.model';

/** Returns the details that the pages of desk and room bookings have in common. */
export function commonDetails(
  { _id, workspace, cancellationPolicy, transaction }: BookedDetails,
  status: string,
) {
  const { directions, loc } = workspace;
  return {
    _id,
    chip: parseStatusData(status),
    isAhead: stateOf(status).phase === 'ahead',
    isCancelled: isStatus(status, ReservationStatus.CANCELLED),
    workspaceName: getWorkspaceDisplayName(workspace),
    notes: instructionsFor(status, workspace),
    address: isBeforeEnd(status)
      ? { ...directions, loc, address: getFormattedWorkspaceLocation(workspace) }
      : undefined,
    transaction: transaction?.BOOKING,
    cancellation: cancellationPolicy,
  } satisfies Partial<BookingDetails>;
}

/** Whether the visit is ahead or going on. The page then shows, for example, how to reach the workspace. */
export function isBeforeEnd(status: string): boolean {
  const { phase } = stateOf(status);
  return phase === 'ahead' || phase === 'there';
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
