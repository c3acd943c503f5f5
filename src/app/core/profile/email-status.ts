export const EmailStatus = {
  /** The member has not verified the address yet. */
  PENDING: 'PENDING',
  VERIFIED: 'VERIFIED',
} as const;
export type EmailStatus = (typeof EmailStatus)[keyof typeof EmailStatus];
