export const ReferralErrorMessages = {
  copyReferralCode: 'Error copying referral code',
  shareReferralCode: 'Something went wrong while sharing the referral code.',
  fetchSteps: 'Something went wrong while fetching the referral steps.',
  fetchReferralFaqs: 'Something went wrong while fetching the referral faqs.',
  noResults: 'No invitation history to show. Refer Now to track your referrals.',
  noResultsWithFilters: 'No referrals to show for the selected filter(s).',
} as const;

export const ReferralCopyMessages = {
  copyCouponCode: 'Referral code copied to clipboard!',
} as const;
