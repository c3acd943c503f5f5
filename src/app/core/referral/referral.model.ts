export interface ReferralDetail {
  referralCode: string;
  /** What the member gets for invitations. `maxReferralBenefit` is the limit for all of them together, in credits. */
  referralBenefit?: { message: string; maxReferralBenefit?: number };
  /** What the invited person gets, in rupees. */
  referredUserBenefit?: { message: string; maxDiscount?: number };
}

export interface ReferralMeta {
  referralCode: string;
  /** The total that the member has earned with invitations. */
  referrerUserRewards?: { credits?: number };
}

export interface ReferralListQuery {
  pageNo: number;
  pageLimit: number;
  selectedFilters: string[];
}

export interface ReferralInvitationFilter {
  id: string;
  title: string;
  isSelected: boolean;
}

export const ReferralInvitationStatus = { COMPLETED: 'COMPLETED', ONGOING: 'ONGOING' } as const;
export type ReferralInvitationStatus =
  (typeof ReferralInvitationStatus)[keyof typeof ReferralInvitationStatus];

export interface ReferralInvitationStep {
  label: string;
  subLabel?: string;
  /** Whether the invited person is at this step. */
  isActive: boolean;
  completedAt?: string | number | null;
}

export interface ReferralInvitation {
  user?: { name?: string; image?: { src?: string } };
  steps?: ReferralInvitationStep[] | null;
  /** A newer server may send other types. */
  status?: {
    type: ReferralInvitationStatus | (string & {});
    data?: { label: string } | null;
  } | null;
  referrerUserRewards?: { credits: number } | null;
}

export interface ReferralInvitationList {
  filters?: ReferralInvitationFilter[];
  referrals?: ReferralInvitation[];
}

/** A text about referrals. The app shows only the first entry of `content`. */
export interface ReferralTemplate<Content> {
  content: Content[];
}

/** What the phone's share sheet gets. */
export interface ReferralShareInfo {
  data: { title: string; message: string; link: string };
}

export interface ReferralShareMessage {
  /** The text for the clipboard. */
  copyInfo?: { data?: { message?: string } };
  shareInfo?: Partial<ReferralShareInfo>;
}

export interface ReferralCodeSubmission {
  phone: string;
  referralCode: string;
}

export interface SubmittedReferral {
  referredBy?: { phone: string };
  source?: string;
}

/** The referral code that a person has accepted before signing up. */
export interface AcceptedReferral extends SubmittedReferral {
  referralCode?: string;
}
