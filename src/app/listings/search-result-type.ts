export const SearchResultType = {
  LOCATION: 'LOCATION',
  WORKSPACE: 'WORKSPACE',
  /** "Near me". */
  POINT: 'POINT',
} as const;
export type SearchResultType = (typeof SearchResultType)[keyof typeof SearchResultType];
