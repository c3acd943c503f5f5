import { closure } from '../catalogue/opening';
import { SPACES } from '../catalogue/spaces';
import type { Room, Space } from '../catalogue/space.model';
import { kilometresBetween } from '../places/distance';
import { CITIES } from '../places/cities';
import { LOCALITIES } from '../places/localities';
import type { CityPlace, Coordinates, LocalityPlace } from '../places/place.model';
import { cityBySlug } from '../places/place-records';
import { ratingOf } from '../reviews/reviews';
import { type Day, dayOf, today } from '../time/days';
import { amenitiesOf } from '../workspace-details/amenities';

/** What the app sends under `selectedFilters`; every key may be missing. */
export interface SelectedFilters {
  PRODUCT?: string;
  CITY?: string;
  /** Place ids or slugs. An empty list means the whole city. */
  LOCALITIES?: string[];
  BOOKING_DATE?: string;
  DATE_DURATION_TIME?: { BOOKING_DATE?: string; DURATION?: number | string; TIME_SLOT?: string[] };
  CAPACITY?: string;
  TAVLO_SPACE_TYPE?: string[] | string;
  SORT_BY?: string;
  AMENITIES?: string[];
  /** The highest price, in credits a day. */
  PRICE?: string;
  PREMIER?: string;
  FREE_TRIAL?: string;
}

export interface Selection {
  city: CityPlace;
  localities: LocalityPlace[];
  day: Day;
  matching: Space[];
  nearby: Space[];
}

export function select(filters: SelectedFilters, from?: Coordinates): Selection {
  const city = cityBySlug(filters.CITY ?? '') ?? CITIES[0]!;
  const asked = filters.LOCALITIES ?? [];
  const localities = LOCALITIES.filter(
    ({ slug, googlePlaceId }) => asked.includes(slug) || asked.includes(googlePlaceId),
  );
  const date = filters.BOOKING_DATE ?? filters.DATE_DURATION_TIME?.BOOKING_DATE;
  const centre = from ?? localities[0]?.coordinates;
  const inCity = sort(
    SPACES.filter((space) => space.citySlug === city.slug && fits(space, filters)),
    filters.SORT_BY ?? (from && 'DISTANCE'),
    centre,
  );
  const isWanted = ({ localitySlug }: Space): boolean =>
    !localities.length || localities.some(({ slug }) => slug === localitySlug);
  return {
    city,
    localities,
    day: date ? dayOf(date) : today(),
    matching: inCity.filter(isWanted),
    nearby: sort(
      inCity.filter((space) => !isWanted(space)),
      'DISTANCE',
      centre,
    ).slice(0, 5),
  };
}

export function isOpen(space: Space, day: Day): boolean {
  return !closure(space, day);
}

/** Returns the rooms with at least that many seats. */
export function roomsFor(space: Space, capacity: string | number | undefined): Room[] {
  return space.rooms.filter((room) => room.capacity >= Number(capacity ?? 0));
}

function fits(space: Space, filters: SelectedFilters): boolean {
  const kinds = [filters.TAVLO_SPACE_TYPE ?? []].flat();
  const amenities = amenitiesOf(space).included.map(({ name }) => name);
  return (
    (filters.PRODUCT !== 'MEETING_ROOM' || roomsFor(space, filters.CAPACITY).length > 0) &&
    (!kinds.length || kinds.includes(space.kind)) &&
    (filters.AMENITIES ?? []).every((name) => amenities.includes(name)) &&
    (!filters.PRICE || space.price <= Number(filters.PRICE)) &&
    (!filters.PREMIER || space.isPremier) &&
    (!filters.FREE_TRIAL || space.traits.includes('free-trial'))
  );
}

function sort(spaces: Space[], by: string | undefined, centre: Coordinates | undefined): Space[] {
  const rank: Record<string, (space: Space) => number> = {
    PRICE_LOW: ({ price }) => price,
    PRICE_HIGH: ({ price }) => -price,
    RATING: (space) => -(ratingOf(space)?.averageRatingValue ?? 0),
    DISTANCE: ({ coordinates }) => (centre ? kilometresBetween(coordinates, centre) : 0),
  };
  const value = rank[by ?? ''];
  return value ? spaces.toSorted((a, b) => value(a) - value(b)) : spaces;
}
