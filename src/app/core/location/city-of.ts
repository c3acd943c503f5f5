import type { CityReference, SelectedLocation } from './location.model';

/** Returns the city of a locality, or the place itself if it is a city. */
export function cityOf(place: CityReference & { city?: CityReference }): CityReference {
  return place.city ?? place;
}

/** The query parameters for a list of workspaces near a place. */
export function placeQuery(place: SelectedLocation): { citySlug: string; regionSlug: string } {
  return { citySlug: cityOf(place).slug, regionSlug: place.region?.slug ?? place.slug };
}
