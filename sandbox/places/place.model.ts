export type Coordinates = [longitude: number, latitude: number];

export interface SoldProduct {
  key: 'INDIVIDUAL' | 'MEETING_ROOM' | 'CORPORATE';
  isNewLaunch: boolean;
}

export interface CityPlace {
  _id: string;
  slug: string;
  name: string;
  coordinates: Coordinates;
  sells: SoldProduct[];
}

export interface LocalityPlace {
  _id: string;
  slug: string;
  name: string;
  googlePlaceId: string;
  coordinates: Coordinates;
  citySlug: string;
}
