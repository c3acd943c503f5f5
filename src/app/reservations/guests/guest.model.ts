import type { GuestReservationPolicy } from '../desks/desk-prebooking.model';

/** Somebody whom a member can bring along. */
export interface Guest {
  _id: string;
  name: string;
  email: string;
  /** Ten digits. */
  phone: string;
  /** Only sent when the list is loaded for a prebooking. */
  eligibility?: { isEligible: boolean; reason?: string };
}

export type NewGuest = Pick<Guest, 'name' | 'email' | 'phone'>;

export interface GuestsList {
  guests?: Guest[];
  guestReservation?: GuestReservationPolicy;
}
