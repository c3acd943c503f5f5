export const CommunityErrorMessages = {
  posting: 'Something went wrong while posting',
} as const;
