export const PostCategory = {
  GENERAL: 'GENERAL',
  OPPORTUNITY: 'OPPORTUNITY',
  ABOUT_ME: 'ABOUT ME',
  PROMOTION: 'PROMOTION',
  HELP: 'HELP',
} as const;
export type PostCategory = (typeof PostCategory)[keyof typeof PostCategory];

export const POST_CATEGORIES: readonly { id: PostCategory; displayText: string }[] = [
  { id: PostCategory.GENERAL, displayText: 'General' },
  { id: PostCategory.OPPORTUNITY, displayText: 'Opportunity' },
  { id: PostCategory.ABOUT_ME, displayText: 'About me' },
  { id: PostCategory.PROMOTION, displayText: 'Promotion' },
  { id: PostCategory.HELP, displayText: 'Help' },
];
