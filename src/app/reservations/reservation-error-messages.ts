import type { ApiResponse } from '../core/api/api-response.model';
import type { ReservationErrorCode } from './reservation-errors';

export const MemberCancellationErrorMessages: Readonly<
  Record<ReservationErrorCode | 'memberInfoFetch', string>
> = {
  BOOKING_ALREADY_CANCELLED: 'Booking is already cancelled, try refreshing your app!',
  CANCELLATION_WINDOW_EXPIRED: 'Cannot cancel the booking now, cancellation window is expired!',
  INVALID_RESERVATION_STATUS: 'Unknown reservation status, please contact help and support!',
  NOT_OWN_RESERVATION: 'You can only update your own bookings only!',
  RESERVATION_NOT_FOUND: 'Could not find the given booking, try refreshing your app!',
  memberInfoFetch: 'Something went wrong, please try again later',
};

/** Says why the server refused to cancel a booking. */
export function cancellationRefusalText({
  errors,
  reason,
}: Pick<ApiResponse, 'errors' | 'reason'>): string {
  const texts: Partial<Record<string, string>> = MemberCancellationErrorMessages;
  return (
    texts[errors?.[0]?.errorCode ?? ''] ??
    (reason || MemberCancellationErrorMessages.memberInfoFetch)
  );
}

export const DeskReservationErrorMessages = {
  teamPolicy:
    'You are not eligible to book this workspace as per your team policy. Please contact your corporate admin.',
  userBlacklisted:
    'Dear user, you are not allowed to book this workspace. Kindly contact the workspace directly or explore other workspaces on Ovra.',
} as const;

export const BookingErrorMessages = {
  fetch: 'Something went wrong while fetching bookings',
  detail: 'Error getting booking details. Please try again!',
  bookingId: 'Unable to get booking id',
  bookingPageWorkspaceId: 'unable to get workspace id',
  shareBookingWithoutId: 'Something went wrong, please try again later!',
} as const;
