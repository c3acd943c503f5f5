import type { Workspace, WorkspaceImage } from '../catalogue/workspace.model';
import type { BookingMember } from '../reservations/desks/desk-prebooking.model';
import type { ProductType } from '../core/constants/product-type';
import type { ButtonConfig } from '../ui/button/button-config.model';
import type { OtherInfoRow } from '../ui/info-card/other-info.component';
import type { RectangleChipConfig, RectangleChipData } from '../ui/chip/rectangle-chip.component';

/** The buttons on a booking's card. */
export const BookingCardCta = {
  HOW_TO_REACH: 'HOW TO REACH',
  SUPPORT: 'SUPPORT',
  BOOK_AGAIN: 'BOOK AGAIN',
  RATE: 'RATE',
} as const;
export type BookingCardCta = (typeof BookingCardCta)[keyof typeof BookingCardCta];

export interface BookedMember extends BookingMember {
  image?: { src?: string };
}

/** A desk booking, as the server sends it in lists and in the feed. */
export interface DeskReservation extends BookedReservation {
  status?: string;
  /** The visit code, which the member gives at check-in. */
  otp?: string | number;
  plan?: { name?: string };
  members?: BookedMember[];
  review?: { isSubmitted?: boolean };
  workspace?: Workspace;
}

/** A booking in the bookings list or in the feed, with the fields that all products have. */
export interface BookingCardData<Reservation = BookedReservation> {
  /** "feed" for a card on Home. */
  source?: string;
  heading?: string;
  hideCtas?: boolean;
  reservation: Reservation;
}

export interface BookedReservation {
  _id: string;
  reservationType?: ProductType;
  reservationDate?: string;
}

/** What the card of every booking shows. */
export interface BookingCardView {
  _id: string;
  source?: string;
  heading?: string;
  date: string;
  /** Only for meeting rooms, for example "11:30 AM - 1:00 PM (1.5 hr)". */
  hours?: string;
  chip?: BookingStatusChip;
  picture?: WorkspaceImage;
  title: string;
  kind?: string;
  lines: string[];
  notes: OtherInfoRow[];
  ctas: BookingCardCtaConfig[];
  product: ProductType;
  /** The route of the page on which the member can book this workspace again. */
  bookAgain: unknown[];
  workspaceSlug: string;
}

export interface BookingStatusChip {
  config: RectangleChipConfig;
  data: RectangleChipData;
}

export interface BookingCardCtaConfig {
  type: BookingCardCta;
  btnConfig: ButtonConfig;
}
