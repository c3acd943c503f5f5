/** The messages that a web page can send to the app that shows it. */
export const StaticPageMessageType = {
  PAGE_LOADED: 'page-loaded',
  REDIRECTION: 'redirection',
} as const;
export type StaticPageMessageType =
  (typeof StaticPageMessageType)[keyof typeof StaticPageMessageType];

export const StaticPageWindowEvent = {
  MESSAGE: 'message',
} as const;
export type StaticPageWindowEvent =
  (typeof StaticPageWindowEvent)[keyof typeof StaticPageWindowEvent];

export const StaticPageErrorType = {
  APP_NAVIGATION_FAIL: 'app-navigation-fail',
  UNREACHABLE_WEBSITE: 'unreachable-website',
} as const;
export type StaticPageErrorType = (typeof StaticPageErrorType)[keyof typeof StaticPageErrorType];
