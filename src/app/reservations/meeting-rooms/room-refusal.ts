import type { ApiErrorItem } from '../../core/api/api-response.model';
import type { MeetingRoomReservationError } from './meeting-room-reservation.model';

/** The error of a refused call. Has a `subType` only if `toRefusal` has copied it from the reservation's error. */
type RoomRefusal = ApiErrorItem & Pick<MeetingRoomReservationError, 'subType'>;

export function toRefusal({
  type,
  subType,
  errorMessage = '',
}: MeetingRoomReservationError): RoomRefusal {
  return { errorCode: type, errorMessage, subType };
}

export function toReservationError(
  refusal: { errorCode: string; errorMessage?: string } | undefined,
): MeetingRoomReservationError | undefined {
  const { errorCode, errorMessage, subType } = (refusal ?? {}) as Partial<RoomRefusal>;
  return errorCode
    ? { type: errorCode as MeetingRoomReservationError['type'], errorMessage, subType }
    : undefined;
}
