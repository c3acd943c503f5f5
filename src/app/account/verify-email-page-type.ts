/** The values of the query parameter `pageType` of the e-mail verification page. */
export const VerifyEmailPageType = {
  VERIFY_NEW_EMAIL_PAGE: 'VERIFY_NEW_EMAIL_PAGE',
  VERIFY_PENDING_EMAIL_PAGE: 'VERIFY_PENDING_EMAIL_PAGE',
} as const;
