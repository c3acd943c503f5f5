import type { SpaceType } from '../../src/app/catalogue/discovery';
import type { WorkHours } from '../../src/app/catalogue/workspace.model';
import type { Coordinates } from '../places/place.model';

export interface Room {
  _id: string;
  name: string;
  capacity: number;
  floor: string;
  /** In credits. */
  pricePerHour: number;
  rackPricePerHour: number;
  /** Whether the room is out of order for a while. */
  isDown: boolean;
}

/** Special cases that some workspaces have, to see them in the app and in tests. */
export type Trait =
  /** Closed for twelve days from today on, and the workspace's page says so. */
  | 'closed-for-now'
  | 'sold-out-today'
  | 'other-hours-today'
  /** Members can spend their free trial day here. */
  | 'free-trial'
  /** The workspace's record has no coordinates. */
  | 'no-map'
  | 'no-reviews'
  /** The workspace's record does not name the building. */
  | 'no-building'
  /** Its meeting rooms can also be booked for half an hour. */
  | 'half-hours'
  /** Has no random closures, hours or meetings, so that tests do not depend on the day. */
  | 'steady'
  /** Refuses all bookings. */
  | 'barred';

/** A workspace as the sandbox keeps it. The records for the app are made from it. */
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
