export const LeadFormErrorMessages = {
  leadFormSubmission: 'Something went wrong, please try again!',
  noProductSelected: 'Atleast one product must be selected',
} as const;

export const StaticPageErrorMessages = {
  APP_NAVIGATION_FAIL:
    'Oops! Something went wrong. We were not able to load this page. Please try again',
  UNREACHABLE_WEBSITE:
    'Oops! Something went wrong. We were not able to load this page. Please try again',
} as const;
