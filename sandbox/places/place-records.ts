import type { City, SelectedLocation } from '../../src/app/core/location/location.model';
import { origin } from '../settings';
import { CITIES } from './cities';
import type { CityPlace, LocalityPlace } from './place.model';

export function cityBySlug(slug: string): CityPlace | undefined {
  return CITIES.find((city) => city.slug === slug);
}

export function cityRecord(city: CityPlace): Omit<City, 'type'> {
  const { _id, slug, name, coordinates, sells } = city;
  return {
    _id,
    slug,
    name,
    location: coordinates,
    icon: { url: `${origin}/image/upload/app/cities/${slug}.svg` },
    products: sells.map((product) => product.key),
    spaceType: ['COWORKING', 'WORK_CAFE'],
  };
}

/** Makes the city's record in the form in which the app keeps the selected place. */
export function cityLocation(city: CityPlace): SelectedLocation {
  return { ...cityRecord(city), type: 'CITY', coordinates: city.coordinates };
}

export function localityLocation(locality: LocalityPlace): SelectedLocation {
  const { _id, slug, name, googlePlaceId, coordinates, citySlug } = locality;
  const city = cityBySlug(citySlug);
  return {
    _id,
    slug,
    name,
    googlePlaceId,
    coordinates,
    type: 'REGION',
    ...(city && { city: { _id: city._id, slug: city.slug, name: city.name } }),
  };
}
