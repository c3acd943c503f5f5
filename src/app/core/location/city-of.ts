import type { CityReference, SelectedLocation } from './location.model';

/** The city of a locality; a city is its own. */
export function cityOf(place: CityReference & { city?: CityReference }): CityReference {
  return place.city ?? place;
}

/** What a list of workspaces near a place is asked for with. */
export function placeQuery(place: SelectedLocation): { citySlug: string; regionSlug: string } {
  return { citySlug: cityOf(place).slug, regionSlug: place.region?.slug ?? place.slug };
}
