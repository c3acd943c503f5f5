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

/** What makes a workspace worth a look in development, and where it shows. */
export type Trait =
  /** For twelve days: no dates to book, and the page says so. */
  | 'closed-for-now'
  | 'sold-out-today'
  | 'other-hours-today'
  /** One free day for members who have not had it. */
  | 'free-trial'
  /** No coordinates in its records. */
  | 'no-map'
  | 'no-reviews'
  /** Meeting rooms also for half an hour. */
  | 'half-hours'
  /** Never closed or booked out by chance: what a test finds there it finds every day. */
  | 'steady'
  /** Refuses every member. */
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
