import type { Params } from '@angular/router';

export interface CommunityBenefitOffer {
  title: string;
  description: string;
}

/** What a partner offers to members. */
export interface CommunityBenefit {
  _id: string;
  slug: string;
  companyName: string;
  description?: string | null;
  sector?: string;
  image?: { url: string };
  offers?: CommunityBenefitOffer[];
  redeemSteps?: string[];
  /** Members redeem the benefit on this web page or, without one, on a page of the app. */
  ctaUrl?: string;
  ctaPage?: { page: string; data?: Params };
}

export interface CommunityBenefitList {
  benefits?: CommunityBenefit[] | null;
}

export interface CommunityBenefitDetail {
  benefit: CommunityBenefit;
  /** Whether the member has a subscription, and so may see and redeem the offers. */
  isAuthorized: boolean;
}
