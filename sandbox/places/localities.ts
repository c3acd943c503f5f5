import type { Coordinates, LocalityPlace } from './place.model';
import { withUniqueSlugs } from './unique-slugs';

type Row = [name: string, longitude: number, latitude: number];

/** The popular localities of each city come first. */
const BY_CITY: Record<string, Row[]> = {
  bengaluru: [
    ['Koramangala', 77.6245, 12.9352],
    ['Indiranagar', 77.6408, 12.9784],
    ['HSR Layout', 77.6389, 12.9116],
    ['MG Road', 77.6078, 12.9752],
    ['Whitefield', 77.75, 12.9698],
    ['Jayanagar', 77.5838, 12.925],
    ['Bellandur', 77.6762, 12.926],
    ['Marathahalli', 77.6974, 12.9569],
    ['Hebbal', 77.5946, 13.0358],
    ['Electronic City', 77.6657, 12.8452],
  ],
  hyderabad: [
    ['Gachibowli', 78.3489, 17.4401],
    ['HITEC City', 78.3772, 17.4474],
    ['Madhapur', 78.3915, 17.4483],
    ['Banjara Hills', 78.4482, 17.4126],
    ['Jubilee Hills', 78.4071, 17.4326],
    ['Kondapur', 78.3638, 17.4622],
  ],
  pune: [
    ['Koregaon Park', 73.8936, 18.5362],
    ['Baner', 73.7868, 18.559],
    ['Viman Nagar', 73.9143, 18.5679],
    ['Hinjawadi', 73.7389, 18.5913],
    ['Kharadi', 73.9401, 18.5515],
    ['Shivajinagar', 73.8446, 18.5314],
  ],
};

export const LOCALITIES: LocalityPlace[] = withUniqueSlugs(
  Object.entries(BY_CITY).flatMap(([citySlug, rows]) =>
    rows.map(([name, longitude, latitude]) => {
      const slug = name.toLowerCase().replaceAll(' ', '-');
      return {
        _id: `locality-${slug}`,
        slug,
        name,
        googlePlaceId: `place-${slug}`,
        coordinates: [longitude, latitude] satisfies Coordinates,
        citySlug,
      };
    }),
  ),
);
