/** Values of the query parameter `pageType` of the GST form. */
export const GstAddPageType = {
  /** The form asks for the company's legal name too. */
  SHOW_COMPANY_DETAILS: 'SHOW_COMPANY_DETAILS',
  DEFAULT: 'DEFAULT',
} as const;
export type GstAddPageType = (typeof GstAddPageType)[keyof typeof GstAddPageType];
