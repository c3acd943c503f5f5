export const AnalyticsSdk = {
  MIXPANEL: 'mixpanel',
  FIREBASE: 'firebase',
  FACEBOOK: 'facebook',
  WEBENGAGE: 'webengage',
  BRANCH_IO: 'branchIO',
} as const;
export type AnalyticsSdk = (typeof AnalyticsSdk)[keyof typeof AnalyticsSdk];

/** The services that receive an event; one that is missing does not. */
export type TrackingFlags = Partial<Record<AnalyticsSdk, boolean>>;

/** Sent along with every later event, until the member signs out. */
export const SuperPropertyKey = {
  CITY: 'city',
  ACCOUNT_TYPE: 'accountType',
  IS_ANONYMOUS: 'isAnonymous',
} as const;
export type SuperPropertyKey = (typeof SuperPropertyKey)[keyof typeof SuperPropertyKey];
export type SuperProperties = Partial<Record<SuperPropertyKey, string>>;

export type EventProperties = Record<string, unknown>;

/** An event that the server names, sent when its element is tapped. */
export interface BackendAnalyticsEvent {
  eventName: string;
  data: EventProperties;
}
