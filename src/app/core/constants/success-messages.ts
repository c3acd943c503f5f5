export const ReferralCopyMessages = {
  copyCouponCode: 'Referral code copied to clipboard!',
  copyInviteStatusMessage: 'Message copied to clipboard!',
} as const;

export const ReferralCodeAppliedMessages = {
  autoApplied: 'Congratulations! Referral code auto-applied',
  success: 'Successfully applied!',
} as const;
