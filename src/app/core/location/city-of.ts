import type { CityReference, SelectedLocation } from './location.model';

/** The city of a place: of a locality its parent, else the place itself. */
export function cityOf<T extends Pick<SelectedLocation, 'city'> & CityReference>(
  location: T,
): CityReference {
  return location.city ?? location;
}
