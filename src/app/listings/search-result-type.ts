export const SearchResultType = {
  LOCATION: 'LOCATION',
  WORKSPACE: 'WORKSPACE',
  /** The position of the phone, for "near me". */
  POINT: 'POINT',
} as const;
export type SearchResultType = (typeof SearchResultType)[keyof typeof SearchResultType];
