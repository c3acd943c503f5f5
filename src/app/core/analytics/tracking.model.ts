export const AnalyticsSdk = {
  MIXPANEL: 'mixpanel',
  FIREBASE: 'firebase',
  FACEBOOK: 'facebook',
  WEBENGAGE: 'webengage',
  BRANCH_IO: 'branchIO',
} as const;
export type AnalyticsSdk = (typeof AnalyticsSdk)[keyof typeof AnalyticsSdk];

/** Contains `true` for each service that receives the event. */
export type TrackingFlags = Partial<Record<AnalyticsSdk, boolean>>;

/** Once set, these properties go to Mixpanel and WebEngage with every event, until `trackUserLogout` is called. */
export const SuperPropertyKey = {
  CITY: 'city',
  ACCOUNT_TYPE: 'accountType',
  IS_ANONYMOUS: 'isAnonymous',
} as const;
export type SuperPropertyKey = (typeof SuperPropertyKey)[keyof typeof SuperPropertyKey];
export type SuperProperties = Partial<Record<SuperPropertyKey, string>>;

export type EventProperties = Record<string, unknown>;

/** An event that the server defines for an element of a page. The app sends it when the member taps that element. */
export interface BackendAnalyticsEvent {
  eventName: string;
  data: EventProperties;
}
