export const EmailStatus = {
  /** Still to be verified. */
  PENDING: 'PENDING',
  VERIFIED: 'VERIFIED',
} as const;
export type EmailStatus = (typeof EmailStatus)[keyof typeof EmailStatus];
