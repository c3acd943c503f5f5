import type { ApiResponse } from '../api/api-response.model';
import type { EmailStatus } from './email-status';
import type { ProductType } from '../constants/product-type';

export interface UserEmail {
  /** INDIVIDUAL or CORPORATE. */
  accountType: ProductType;
  status: EmailStatus;
  value: string;
}

/** The member's handle on each platform. The keys are the platforms: "linkedin", "github" … */
export type SocialHandles = Record<string, string>;

export interface GstDetail {
  _id: string;
  gstNumber: string;
  /** May have several lines. */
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
  /** Present only if the form for a new entry also asked for the company. */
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
  /** The default GST entry, if the member has one. */
  gstDetails?: { gst?: GstDetail };
  socialHandles?: SocialHandles;
}

export interface PhoneVerification {
  phone: string;
  otp: number;
  /** Comes from the reply of `updatePhoneAndSendOTP`. */
  hashedOtp: string;
}

export interface NotificationPreferences {
  message: boolean;
  /** Whether to notify the member about posts on the community board. */
  ovraBoard: boolean;
}

/** This reply has its record in `notification`, not in `data`. */
export interface NotificationReply extends Partial<ApiResponse> {
  notification?: Partial<NotificationPreferences>;
}
