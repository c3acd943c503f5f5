/** The query `pageType` of the e-mail verification page. */
export const VerifyEmailPageType = {
  VERIFY_NEW_EMAIL_PAGE: 'VERIFY_NEW_EMAIL_PAGE',
  VERIFY_PENDING_EMAIL_PAGE: 'VERIFY_PENDING_EMAIL_PAGE',
} as const;
export type VerifyEmailPageType = (typeof VerifyEmailPageType)[keyof typeof VerifyEmailPageType];

/** The query `pageType` of the GST form. */
export const GstAddPageType = {
  /** The form asks for the company's legal name too. */
  SHOW_COMPANY_DETAILS: 'SHOW_COMPANY_DETAILS',
  DEFAULT: 'DEFAULT',
} as const;
export type GstAddPageType = (typeof GstAddPageType)[keyof typeof GstAddPageType];
