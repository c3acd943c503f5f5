export const LocationType = { CITY: 'CITY', REGION: 'REGION', POINT: 'POINT' } as const;
export type LocationType = (typeof LocationType)[keyof typeof LocationType];
