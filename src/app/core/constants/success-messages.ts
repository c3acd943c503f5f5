export const ReferralCopyMessages = {
  copyCouponCode: 'Referral code copied to clipboard!',
  copyInviteStatusMessage: 'Message copied to clipboard!',
} as const;
