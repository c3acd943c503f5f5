import type { CityReference } from './location.model';

/** The city of a locality; a city is its own. */
export function cityOf(place: CityReference & { city?: CityReference }): CityReference {
  return place.city ?? place;
}
