import {
  getFormattedWorkspaceLocation,
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
} from '../catalogue/workspaces-parser';
import type { BookingStatusChip } from '../bookings/booking-card.model';
import { parseStatusData } from '../bookings/booking-labels';
import { formatDate } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import { IssueCategoryId, SupportPaymentType } from '../core/support/support-issue.model';
import { ProductType } from '../core/constants/product-type';
import type { SupportBooking, SupportPayment, SupportTicket } from './support.model';

/** A booking or payment that a question is about, as its card shows it. */
export interface SupportSubject {
  /** "Desk" or "Meeting Room". Undefined for a payment. */
  product?: string;
  headings: string[];
  lines: string[];
  reference?: string;
  chip?: BookingStatusChip;
}

interface ShownParts {
  /** Whether to show who has booked, and for how many people. Has no effect for meeting rooms. */
  people?: boolean;
  reference?: boolean;
  status?: boolean;
}

const PAYMENT_TITLES: Partial<Record<string, string>> = {
  [SupportPaymentType.DESK_PAY_PER_GO]: 'Paid in INR (Desk)',
  [SupportPaymentType.MEETING_ROOM_PAY_PER_GO]: 'Paid in INR (Meeting Room)',
  [SupportPaymentType.SUBSCRIPTION]: 'Subscription',
  [SupportPaymentType.CREDITS_RECHARGE]: 'Credits Recharge',
};

const DATE = 'DD MMM YYYY';

export const nonEmptyTexts = (...texts: unknown[]): string[] =>
  texts.filter((text) => typeof text === 'string').filter(Boolean);

export function bookingSubject(
  booking: Partial<SupportBooking>,
  shown: ShownParts = {},
): SupportSubject {
  const { workspace, reservationDate, meetingroominventory: room, bookedBy, members } = booking;
  const isRoom = booking.reservationType === ProductType.MEETING_ROOM;
  const name = (workspace && getWorkspaceDisplayName(workspace)) || 'Workspace';
  const number = booking.sequenceNum ?? booking.sequenceNumber;
  const status = isRoom ? booking.bookingStatus : booking.status;
  const people = shown.people && !isRoom;
  return {
    product: isRoom ? 'Meeting Room' : 'Desk',
    headings: nonEmptyTexts(isRoom && room && getMeetingRoomSeaterLabel([room]), name),
    lines: nonEmptyTexts(
      workspace && getFormattedWorkspaceLocation(workspace),
      reservationDate && formatDate(workspaceTime(reservationDate), DATE),
      people && bookedBy?.name && `Booked by: ${bookedBy.name}`,
      people && members?.length && `Booked for: ${members.length} member(s)`,
    ),
    reference: shown.reference && number ? `Booking ID: #${number}` : undefined,
    chip: shown.status && status ? parseStatusData(status) : undefined,
  };
}

export function paymentSubject(payment: SupportPayment): SupportSubject {
  const { type, plan, credits, amount, timestamp, displayId } = payment;
  return {
    headings: [PAYMENT_TITLES[type] ?? 'Payment'],
    lines: nonEmptyTexts(
      plan && `${plan} Plan`,
      credits && `Credits: ${credits}`,
      amount !== undefined && `Amount: ₹${Math.round(amount).toLocaleString('en-US')}`,
      timestamp && formatDate(timestamp, DATE),
    ),
    reference: displayId && `Payment ID: #${displayId}`,
  };
}

export function ticketSubject({ attachment }: SupportTicket): SupportSubject | null {
  const { entity, data } = attachment ?? {};
  if (data && entity === IssueCategoryId.PAYMENT) {
    return paymentSubject(data as SupportPayment);
  }
  return data && entity === IssueCategoryId.BOOKING
    ? bookingSubject(data, { people: true, reference: true })
    : null;
}
