export const ReferralCopyMessages = {
  copyCouponCode: 'Referral code copied to clipboard!',
  copyInviteStatusMessage: 'Message copied to clipboard!',
} as const;

export const ReferralCodeAppliedMessages = {
  autoApplied: 'Congratulations! Referral code auto-applied',
  success: 'Successfully applied!',
} as const;

export const MemberTabInfoMessages = {
  colleagueTabInfo:
    'Only colleagues who are activated on team tavlo plan and who are eligible for this booking can be added',
  externalGuestTabInfo: 'External guests from outside your corporate can be added',
} as const;

export const GuestSuccessMessages = {
  newGuestAdded: 'New Guest added successfully!',
  guestDeletion: 'Guest deleted successfully!',
} as const;

export const EmailInfoMessages = {
  updateEmail: 'Please update the email address in profile',
} as const;
