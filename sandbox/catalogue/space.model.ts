import type { SpaceType } from '../../src/app/catalogue/discovery';
import type { WorkHours } from '../../src/app/catalogue/workspace.model';
import type { Coordinates } from '../places/place.model';

export interface Room {
  _id: string;
  name: string;
  capacity: number;
  floor: string;
  /** Credits. */
  pricePerHour: number;
  rackPricePerHour: number;
  /** Out of order for a while. */
  isDown: boolean;
}

/** What makes a workspace worth a look in development. */
export type Trait =
  | 'closed-for-now'
  | 'sold-out-today'
  | 'other-hours-today'
  | 'free-trial'
  | 'no-map'
  | 'no-reviews'
  | 'half-hours'
  /** Never closed or booked out by chance: what a test finds there it finds every day. */
  | 'steady'
  | 'barred';

/** A workspace as the sandbox keeps it; its records for the app are made from it. */
export interface Space {
  _id: string;
  slug: string;
  name: string;
  buildingName: string;
  kind: SpaceType;
  citySlug: string;
  cityName: string;
  localitySlug: string;
  localityName: string;
  coordinates: Coordinates;
  /** Credits a day. */
  price: number;
  rackPrice: number;
  isPremier: boolean;
  desks: number;
  hours: WorkHours;
  rooms: Room[];
  traits: Trait[];
}
