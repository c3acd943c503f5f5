import { formatTime } from '../../core/time/date-format';
import type { ReservationSlot } from './meeting-room-reservation.model';

/** Returns for example "30 min" or "1.5 hr". */
export function durationLabel(minutes: number): string {
  return minutes < 60 ? `${minutes} min` : `${Number((minutes / 60).toFixed(2))} hr`;
}

/** Returns for example "9:00 AM - 10:30 AM (1.5 hr)", or an empty text when the start or the end is missing. */
export function slotLabel({ startTimeInMinutes, endTimeInMinutes }: ReservationSlot): string {
  const minutes = endTimeInMinutes - startTimeInMinutes;
  return Number.isNaN(minutes)
    ? ''
    : `${formatTime(startTimeInMinutes)} - ${formatTime(endTimeInMinutes)} (${durationLabel(minutes)})`;
}
