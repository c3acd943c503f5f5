import type { MeetingRoomInventory, Workspace } from '../catalogue/workspace.model';
import type { PaginationParam } from '../core/api/paged-list';
import type { IssueCategoryId, SupportPaymentType } from '../core/common/support-issue.model';
import type { ProductType } from '../core/constants/product-type';

export interface IssueCategory {
  id: IssueCategoryId;
  title: string;
  description?: string;
  icon?: string;
}

export interface IssueSubcategory {
  id: string;
  title: string;
  description?: string;
}

export interface SupportIssue {
  _id: string;
  title: string;
  category?: { title?: string };
  /** The server holds an answer. */
  hasQnA?: boolean;
}

/** A booking of either product, as far as support is concerned. */
export interface SupportBooking {
  _id: string;
  reservationType?: ProductType;
  /** Null once it has left the network. */
  workspace?: Workspace | null;
  reservationDate?: string;
  /** Of a desk. */
  status?: string;
  /** Of a room. */
  bookingStatus?: string;
  /** In lists and tickets. */
  sequenceNum?: string | number;
  /** In a room's own record. */
  sequenceNumber?: string | number;
  bookedBy?: { name?: string };
  members?: unknown[];
  meetingroominventory?: MeetingRoomInventory;
}

export interface SupportPayment {
  _id: string;
  paymentVersion?: string | number;
  type: SupportPaymentType | (string & {});
  plan?: string;
  credits?: number;
  /** In rupees. */
  amount?: number;
  timestamp?: string;
  displayId?: string;
}

export interface SupportBookingsPage {
  bookings?: SupportBooking[];
  paginationParam?: PaginationParam;
}

export interface SupportPaymentsPage {
  payments?: SupportPayment[];
  paginationParam?: PaginationParam;
}

export const TicketStatus = { OPEN: 'Open', CLOSED: 'Closed' } as const;
export type TicketStatus = (typeof TicketStatus)[keyof typeof TicketStatus];

export interface SupportTicket {
  /** Names it in addresses. */
  externalTicketId: string;
  /** The one that members read. */
  ticketNumber?: string | number;
  status?: TicketStatus | (string & {});
  issue?: SupportIssue;
  description?: string;
  raisedOn?: string;
  attachment?: { entity?: string; data?: SupportBooking | SupportPayment };
}
