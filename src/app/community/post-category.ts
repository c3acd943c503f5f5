export const PostCategory = {
  /** A filter only. */
  ALL: 'ALL',
  GENERAL: 'GENERAL',
  OPPORTUNITY: 'OPPORTUNITY',
  ABOUT_ME: 'ABOUT ME',
  PROMOTION: 'PROMOTION',
  HELP: 'HELP',
} as const;
export type PostCategory = (typeof PostCategory)[keyof typeof PostCategory];
