import type { Params } from '@angular/router';

import type {
  MeetingRoomInventory,
  Workspace,
  WorkspaceAddress,
  WorkspaceImage,
} from '../../catalogue/workspace.model';
import type { FoodAndBeverageOffers } from '../../catalogue/workspaces-parser';
import type { PaymentMode } from '../../checkout/payment.model';
import type { ProductType } from '../../core/constants/product-type';
import type { ShareDetailsConfig } from '../../reservations/components/share-details.component';
import type { BookingMember } from '../../reservations/desks/desk-prebooking.model';
import type { ReservationSlot } from '../../reservations/meeting-rooms/meeting-room-reservation.model';
import type { OtherInfoRow } from '../../ui/info-card/other-info.component';
import type { StructuredContentNode } from '../../ui/structured-content/structured-content.model';
import type { ReviewedReservation } from '../../reviews/reviewed-reservation';
import type { AmenitiesConfig } from '../../workspace-details/components/amenities.component';
import type { BookingStatusChip } from '../booking-card.model';

export const BookingTransactionStatus = {
  PROCESSED: 'PROCESSED',
  REFUNDED: 'REFUNDED',
  PARTIAL_REFUNDED: 'PARTIAL_REFUNDED',
  REFUND_FAILED: 'REFUND_FAILED',
} as const;

/** How a booking was paid for, and what was refunded. */
export interface BookingTransaction {
  /** Credits after the discount. */
  paidAmount?: number;
  /** Credits before the discount. */
  sellingAmount?: number;
  campaignPromo?: { code?: string; discountAmount?: number };
  status?: string;
  paymentMode?: PaymentMode;
  transactionDetails?: {
    amount?: number;
    amountInINR?: number;
    invoiceDetails?: { url?: string };
  }[];
  refundTransactionDetails?: { amount?: number; amountInINR?: number }[];
}

export interface ReservationTransaction {
  BOOKING?: BookingTransaction;
}

export interface ReservationCancellationPolicy {
  cancellationAllowed?: boolean;
  data?: { content?: StructuredContentNode[] };
  confirmationDialogue?: { title?: string; description?: string; texts?: string[] };
}

/** The fields that the pages of desk and room bookings both use. */
export interface BookedDetails {
  _id: string;
  reservationDate: string;
  workspace: Workspace;
  transaction?: ReservationTransaction;
  cancellationPolicy?: ReservationCancellationPolicy;
  /** Set when a partner runs the workspace and has a booking id of its own. */
  externalReservation?: {
    workspaceBrand?: { name?: string };
    externalReservationId?: string | number;
  };
}

export interface DeskBookingRecord extends BookedDetails {
  batchId?: string;
  status?: string;
  sequenceNum?: string | number;
  plan?: { name?: string };
  /** A member without a `type` counts as `SELF`. */
  members?: (Partial<BookingMember> & {
    reservation?: { status?: string; otp?: string | number };
  })[];
  canAddMembers?: boolean;
  bookedBy?: { name?: string };
  cancelledBy?: { name?: string };
  selectedAccount?: ProductType;
  inventoryData?: { price?: number };
}

export interface RoomBookingRecord extends BookedDetails {
  bookingStatus?: string;
  sequenceNumber?: string | number;
  slot?: ReservationSlot;
  meetingroominventory?: MeetingRoomInventory;
  inventoryData?: { pricePerHour?: number; rackPricePerHour?: number };
}

export interface MemberRow {
  _id: string;
  name: string;
  email?: string;
  phone?: string | number;
  typeLabel: string;
  isCancelled: boolean;
  /** The visit code. */
  otp?: string | number;
}

/** A page of the app, in the form that the router needs. */
export interface PageLink {
  commands: (string | number)[];
  queryParams?: Params;
  /** What is known about the workspace, so that its page opens at once, even without a connection. */
  state?: { workspace: Workspace };
}

/** A desk or room booking, as its page shows it. */
export interface BookingDetails {
  _id: string;
  product: ProductType;
  chip?: BookingStatusChip;
  isAhead: boolean;
  isCancelled: boolean;
  date: string;
  /** Only for rooms, for example "9:00 AM - 10:30 AM (1.5 hr)". */
  time?: string;
  /** Lines such as "Ovra Booking ID: 1234" or "Booking by: Asha". */
  references: string[];
  place: {
    heading: string;
    lines: string[];
    hours?: string;
    imageUrl?: string;
    linkLabel: string;
    link: PageLink;
    closedNote?: string;
  };
  /** Includes the building's name, if there is one. */
  workspaceName: string;
  share?: ShareDetailsConfig;
  /** Only for desks. */
  members?: MemberRow[];
  addMembers?: PageLink;
  /** Only for a completed desk booking. The page then shows the member's review, or asks for one. */
  visit?: ReviewedReservation;
  /** HTML text about special opening hours on the booked day. */
  hoursNote?: string;
  notes: OtherInfoRow[];
  address?: WorkspaceAddress;
  /** Only at work cafés. */
  food?: FoodAndBeverageOffers & { menuImages: readonly WorkspaceImage[] };
  equipments?: { title: string; iconUrl?: string }[];
  amenities?: AmenitiesConfig;
  transaction?: BookingTransaction;
  charges: PageLink;
  cancellation?: ReservationCancellationPolicy;
  policy: PageLink;
  bookAgain?: { label: string; link: PageLink };
  helpText: string;
}
