import { ThemeColor } from './ui';

/** The server sends these texts with any mix of capitals, so compare them with `isStatus`, or use `stateOf`. */
export const ReservationStatus = {
  CREATED: 'CREATED',
  FAILED: 'FAILED',
  BOOKED: 'BOOKED',
  VISITED: 'VISITED',
  ONGOING: 'ON GOING',
  NOSHOW: 'NOSHOW',
  CANCELLED: 'CANCELLED',
  COMPLETED: 'COMPLETED',
} as const;
export type ReservationStatus = (typeof ReservationStatus)[keyof typeof ReservationStatus];

/** The status of a booked meeting room. Its field is called `bookingStatus`. */
export type MeetingRoomBookingStatus = ReservationStatus;

/** The details of a desk booking ask for a review only if the server sends exactly this text, capitals included. */
export const BookingStatus = { COMPLETED: 'Completed' } as const;

/** How the page of a transaction shows the visit. `tone` is one of its CSS classes. */
export interface VisitStatus {
  text: string;
  tone: 'booked' | 'visited' | 'past' | 'cancelled' | '';
}

interface BookingState {
  /**
   * Whether the visit is ahead, the member is there, or the booking is over (also if it was cancelled or not used).
   * Undefined while the payment is open, or if it has failed.
   */
  phase?: 'ahead' | 'there' | 'over';
  /** The colour of the status chip, green by default. */
  color?: ThemeColor;
  /** The text of the status chip, if it is not the status itself. */
  label?: string;
  visit?: VisitStatus;
}

const BOOKED: VisitStatus = { text: 'Booked', tone: 'booked' };
const VISITED: VisitStatus = { text: 'Visited', tone: 'visited' };
const NOSHOW: VisitStatus = { text: 'No Show', tone: 'past' };
const CANCELLED: VisitStatus = { text: 'Cancelled', tone: 'cancelled' };

/** What the app does with each status. Add a new status here; other code compares only a few special ones. */
const STATES: Record<ReservationStatus, BookingState> = {
  CREATED: { visit: BOOKED },
  FAILED: {},
  BOOKED: { phase: 'ahead', visit: BOOKED },
  'ON GOING': { phase: 'ahead', visit: BOOKED },
  VISITED: { phase: 'there', visit: VISITED },
  COMPLETED: { phase: 'over', visit: VISITED, color: ThemeColor.GREY },
  NOSHOW: { phase: 'over', visit: NOSHOW, color: ThemeColor.GREY, label: 'NOT VISITED' },
  CANCELLED: { phase: 'over', visit: CANCELLED, color: ThemeColor.DANGER },
};

/** Returns what the app does with a status. An unknown one is shown in capitals on a green chip. */
export function stateOf(status: string): BookingState & { label: string } {
  const label = status.toUpperCase();
  const states: Partial<Record<string, BookingState>> = STATES;
  return { color: ThemeColor.SUCCESS, label, ...states[label] };
}

/** Returns whether `received` is one of the `wanted` texts. Capitals make no difference. */
export function isStatus(received: string | null | undefined, ...wanted: string[]): boolean {
  return wanted.some((status) => status.toLowerCase() === received?.toLowerCase());
}
