import { cityOf } from '../core/location/city-of';
import type { SelectedLocation } from '../core/location/location.model';
import type { ListingPlace } from './filters/listing-query';

/** Returns the place that a list from the server is about. If `locations` names several, returns their city. */
export function locationOf(
  locations: readonly SelectedLocation[],
  citySlug: unknown,
): SelectedLocation | undefined {
  return locations.length > 1
    ? (locations.find(({ slug }) => slug === citySlug) ??
        locations.find(({ city }) => city?.slug === citySlug)?.city)
    : locations[0];
}

export function listingPlaceOf(location: SelectedLocation): ListingPlace {
  const { slug, googlePlaceId } = location;
  return { citySlug: cityOf(location).slug, regionSlug: slug, googlePlaceId };
}
