/** The names of texts that the app loads from the server, for example about prices and referrals. */
export const StaticTemplateSlug = {
  SUBSCRIPTION_WHATS_INCLUDED: 'subscription_whatsincluded',
  SUBSCRIPTION_HOW_IT_WORKS: 'subscription_howitworks',
  REFERRAL_FAQS: 'referral_faqs',
  CANCELLATION_POLICY: 'cancellationpolicy',
  REFERRAL_STEPS: 'referral_steps',
  WELCOME_TO_TAVLO: 'welcome_to_tavlo',
  WELCOME_TO_TEAM_TAVLO: 'welcome_to_team_tavlo',
  PRICING_HOW_IT_WORKS: 'pricing_how_it_works',
  VOUCHER_PROMO_TNC: 'voucher_promo_tnc',
} as const;
export type StaticTemplateSlug = (typeof StaticTemplateSlug)[keyof typeof StaticTemplateSlug];
