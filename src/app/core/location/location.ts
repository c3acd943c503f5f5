export const LocationType = { CITY: 'CITY', REGION: 'REGION', POINT: 'POINT' } as const;
export type LocationType = (typeof LocationType)[keyof typeof LocationType];

/** Where a change of the selected location came from; error reports carry it. */
export const LocationChangeSource = {
  /** The reply of a listing. */
  listSlugSideEffect: 'listSlugSideEffect',
  /** The place of the last run. */
  locationDropDown: 'locationDropDown',
  /** A push message or an app link. */
  notification: 'notification',
} as const;
export type LocationChangeSource = (typeof LocationChangeSource)[keyof typeof LocationChangeSource];
