export const CommunityErrorMessages = {
  feedFetch: 'Something went wrong while fetching community feeds',
  posting: 'Something went wrong while posting',
  liking: 'Something went wrong. Please try again',
} as const;
