import { ThemeColor } from './ui';

/** As the server sends them, in any mix of capitals: compare with `isStatus`, or ask `stateOf` what one means. */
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

/** What a meeting room's booking calls it. */
export type MeetingRoomBookingStatus = ReservationStatus;

/** A desk's details ask for a review only when the server spells it so, capitals included. */
export const BookingStatus = { COMPLETED: 'Completed' } as const;

/** As the member's transactions tell of it, `tone` as a class of their page. */
export interface VisitStatus {
  text: string;
  tone: 'booked' | 'visited' | 'past' | 'cancelled' | '';
}

interface BookingState {
  /**
   * Before the visit, during it or after it; none while the payment is open or has failed. Cards and details go by it:
   * they offer the way there, help, or another booking. The code for the door shows whenever the server sends one.
   */
  phase?: 'ahead' | 'there' | 'over';
  /** Of the chip: green unless said otherwise. */
  color?: ThemeColor;
  /** On the chip, where it is not the status itself. */
  label?: string;
  visit?: VisitStatus;
}

const BOOKED: VisitStatus = { text: 'Booked', tone: 'booked' };
const VISITED: VisitStatus = { text: 'Visited', tone: 'visited' };
const NOSHOW: VisitStatus = { text: 'No Show', tone: 'past' };
const CANCELLED: VisitStatus = { text: 'Cancelled', tone: 'cancelled' };

/** All that the app makes of a booking's status: a new one is a line here. Elsewhere only exceptions are compared. */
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

/** A status that this version of the app does not know is shown as it came. */
export function stateOf(status: string): BookingState & { label: string } {
  const label = status.toUpperCase();
  const states: Partial<Record<string, BookingState>> = STATES;
  return { color: ThemeColor.SUCCESS, label, ...states[label] };
}

/** Whether it is one of the wanted ones, without regard to capitals. */
export function isStatus(received: string | null | undefined, ...wanted: string[]): boolean {
  return wanted.some((status) => status.toLowerCase() === received?.toLowerCase());
}
