import type { ApiResponse } from '../api/api-response.model';
import type { EmailStatus } from './email-status';
import type { ProductType } from '../constants/product-type';

export interface UserEmail {
  /** INDIVIDUAL or CORPORATE. */
  accountType: ProductType;
  status: EmailStatus;
  value: string;
}

/** From platform ("linkedin", "github" …) to the member's handle there. */
export type SocialHandles = Record<string, string>;

export interface GstDetail {
  _id: string;
  gstNumber: string;
  /** May span lines. */
  address: string;
  isDefault: boolean;
}

export interface CompanyDetail {
  /** The legal name, as invoices show it. */
  name: string;
}

export interface GstListData {
  company?: CompanyDetail;
  gsts?: GstDetail[];
}

export interface GstDetailRequest {
  gst: Pick<GstDetail, 'gstNumber' | 'address'>;
  /** Only when a new entry brings the company along. */
  company?: CompanyDetail;
}

/** What members write about themselves. */
export interface ProfileFields {
  name: string;
  company?: string;
  designation?: string;
  description?: string;
  skills?: string[];
  hobbiesInterests?: string[];
}

export interface UserProfile extends ProfileFields {
  phone: string;
  emails: UserEmail[];
  image?: { url: string };
  /** The default entry, where the member has one. */
  gstDetails?: { gst?: GstDetail };
  socialHandles?: SocialHandles;
}

export interface PhoneVerification {
  phone: string;
  otp: number;
  /** Came with the reply that sent the code. */
  hashedOtp: string;
}

export interface NotificationPreferences {
  message: boolean;
  /** Posts on the community board. */
  ovraBoard: boolean;
}

/** The one reply that carries its record beside `data`. */
export interface NotificationReply extends Partial<ApiResponse> {
  notification?: Partial<NotificationPreferences>;
}
