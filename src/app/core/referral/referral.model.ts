export interface ReferralDetail {
  referralCode: string;
  /** In credits, for the member. */
  referralBenefit?: { message: string; maxReferralBenefit?: number };
  /** In rupees, for the person invited. */
  referredUserBenefit?: { message: string; maxDiscount?: number };
}

export interface ReferralMeta {
  referralCode: string;
  /** All that the member's invitations have earned. */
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
  /** The one step that the invited person is at. */
  isActive: boolean;
  completedAt?: string | number | null;
}

export interface ReferralInvitation {
  user?: { name?: string; image?: { src?: string } };
  steps?: ReferralInvitationStep[] | null;
  /** Others may come from a newer server. */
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

/** A text of the programme; the first entry is the one shown. */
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

/** The code that a phone number has accepted before its owner signed up. */
export interface AcceptedReferral extends SubmittedReferral {
  referralCode?: string;
}
