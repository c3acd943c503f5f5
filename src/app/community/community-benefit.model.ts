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
  /** Where on the web it is redeemed, or else on which page of the app. */
  ctaUrl?: string;
  ctaPage?: { page: string; data?: Params };
}

export interface CommunityBenefitList {
  benefits?: CommunityBenefit[] | null;
}

export interface CommunityBenefitDetail {
  benefit: CommunityBenefit;
  /** Only subscribers may redeem it. */
  isAuthorized: boolean;
}
