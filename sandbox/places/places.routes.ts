import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';
import { CITIES, UNSERVED_CITIES } from './cities';
import { kilometresBetween, nearest } from './distance';
import { LOCALITIES } from './localities';
import type { CityPlace, Coordinates } from './place.model';
import { cityBySlug, cityLocation, cityRecord, localityLocation } from './place-records';

/** A phone at most this far from the centre of a city counts as in that city. */
const CITY_REACH_KM = 45;

export const places = area();

places.get('/product/app/v2/:product/active-city-list', (c) => {
  const product = c.req.param('product');
  return ok(c, { cities: CITIES.filter((city) => sells(city, product)).map(cityRecord) });
});

places.get('/product/app/v2/:citySlug', (c) =>
  ok(c, { products: cityBySlug(c.req.param('citySlug'))?.sells ?? [] }),
);

places.get('/locations/app/v2/city/coordinates/locality', (c) => {
  const { latitude, longitude, product = 'INDIVIDUAL' } = c.req.query();
  const from: Coordinates = [Number(longitude), Number(latitude)];
  const city = nearest([...CITIES, ...UNSERVED_CITIES], from);
  if (!city || kilometresBetween(city.coordinates, from) > CITY_REACH_KM) {
    const here = { _id: 'city-unknown', slug: 'unknown', name: 'your city', type: 'CITY' };
    const location = { ...here, coordinates: from };
    return ok(c, { isSupported: false, errorCode: 'CITY_NOT_SUPPORTED', location });
  }
  const locality = nearest(
    LOCALITIES.filter(({ citySlug }) => citySlug === city.slug),
    from,
  );
  const location = {
    ...(locality ? localityLocation(locality) : cityLocation(city)),
    googlePlaceId: undefined,
  };
  if (!sells(city, product)) {
    const errorCode = city.sells.length ? 'PRODUCT_NOT_SUPPORTED' : 'CITY_NOT_SUPPORTED';
    return ok(c, { isSupported: false, errorCode, location });
  }
  // `POINT` with the phone's own position: the app then searches around the phone, not around the locality.
  return ok(c, { isSupported: true, location: { ...location, type: 'POINT', coordinates: from } });
});

places.post('/users/update-preferred-city', async (c) => {
  const member = memberOf(c);
  const { city: slug } = await c.req.json<{ city: string }>();
  const city = cityBySlug(slug);
  if (!city) throw new Refusal('Sorry, we are currently unavailable in this city.');
  member.preferredCity = slug;
  return ok(c, { ...cityRecord(city), type: 'CITY' });
});

function sells(city: CityPlace, product: string): boolean {
  return city.sells.some(({ key }) => key === product);
}
