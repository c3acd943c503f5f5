export const SearchResultType = {
  LOCATION: 'LOCATION',
  WORKSPACE: 'WORKSPACE',
  /** The position of the phone. No search in the app uses this type. */
  POINT: 'POINT',
} as const;
export type SearchResultType = (typeof SearchResultType)[keyof typeof SearchResultType];
