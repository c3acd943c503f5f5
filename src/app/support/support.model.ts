import type { MeetingRoomInventory, Workspace } from '../catalogue/workspace.model';
import type { PaginationParam } from '../core/api/paged-list';
import type { ProductType } from '../core/constants/product-type';
import type { IssueCategoryId, SupportPaymentType } from '../core/support/support-issue.model';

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
  /** Whether the server has an answer to this question. */
  hasQnA?: boolean;
}

/** A booking of a desk or a meeting room, with the fields that support needs. */
export interface SupportBooking {
  _id: string;
  reservationType?: ProductType;
  /** Null or missing when the workspace no longer exists. */
  workspace?: Pick<Workspace, 'name' | 'buildingName' | 'location' | 'city'> | null;
  reservationDate?: string;
  /** The status of a desk booking. */
  status?: string;
  /** The status of a meeting room booking. */
  bookingStatus?: string;
  /** The booking's number. A meeting room booking that is read by its id has `sequenceNumber` instead. */
  sequenceNum?: string | number;
  sequenceNumber?: string | number;
  bookedBy?: { name?: string };
  members?: unknown[];
  meetingroominventory?: Pick<MeetingRoomInventory, 'capacity'>;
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
  /** The id of the ticket in requests and page addresses. */
  externalTicketId: string;
  /** The number that members see. */
  ticketNumber?: string | number;
  status?: TicketStatus | (string & {});
  issue?: SupportIssue;
  description?: string;
  raisedOn?: string;
  attachment?: { entity?: string; data?: Partial<SupportBooking> | SupportPayment };
}
