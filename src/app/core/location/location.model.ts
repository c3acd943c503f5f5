import type { ProductType } from '../constants/product-type';

export const LocationType = { CITY: 'CITY', REGION: 'REGION', POINT: 'POINT' } as const;
export type LocationType = (typeof LocationType)[keyof typeof LocationType];

export type Coordinates = [longitude: number, latitude: number];

export interface CityReference {
  _id: string;
  slug: string;
  name: string;
}

/** A city, or a locality inside one. */
export interface SelectedLocation extends CityReference {
  type?: LocationType;
  /** The city of a locality; absent for a city. */
  city?: CityReference;
  region?: { slug: string };
  /** The city's slug, in replies that have it as a separate field. */
  citySlug?: string;
  coordinates?: Coordinates;
  /** Records from the list of cities have this field instead of `coordinates`. */
  location?: Coordinates;
  googlePlaceId?: string;
  icon?: { url?: string };
  products?: ProductType[];
  spaceType?: string[];
  /** True if the list of cities has found this place by the phone's position. */
  isLocation?: boolean;
}

/** An entry of a product's city list. */
export interface City extends CityReference {
  type: typeof LocationType.CITY;
  icon?: { url?: string };
  location: Coordinates;
  products: ProductType[];
  spaceType: string[];
}

/** A product on offer in the selected city. */
export interface SupportedProduct {
  key: ProductType;
  isNewLaunch: boolean;
}

/** Why a place is not served. */
export const LocationSupportErrorCode = {
  PRODUCT_NOT_SUPPORTED: 'PRODUCT_NOT_SUPPORTED',
  CITY_NOT_SUPPORTED: 'CITY_NOT_SUPPORTED',
} as const;
export type LocationSupportErrorCode =
  (typeof LocationSupportErrorCode)[keyof typeof LocationSupportErrorCode];

/** What the server knows about the place where the phone is. */
export interface LocalityLookupResult {
  isSupported: boolean;
  location: SelectedLocation;
  errorCode?: LocationSupportErrorCode;
}
