export const CommunityErrorMessages = {
  feedFetch: 'Something went wrong while fetching community feeds',
  benefitsFetch: 'Error Loading Community Benefits. Please try again',
} as const;
