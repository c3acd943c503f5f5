import type { Coordinates } from './place.model';

const KM_PER_DEGREE = 111.2;

/** Calculates as if the earth were flat, which is exact enough within a city. */
export function kilometresBetween(a: Coordinates, b: Coordinates): number {
  const narrowing = Math.cos(((a[1] + b[1]) / 2) * (Math.PI / 180));
  return Math.hypot((a[0] - b[0]) * narrowing, a[1] - b[1]) * KM_PER_DEGREE;
}

export function nearest<T extends { coordinates: Coordinates }>(
  places: T[],
  from: Coordinates,
): T | undefined {
  const distance = (place: T): number => kilometresBetween(place.coordinates, from);
  return places.toSorted((a, b) => distance(a) - distance(b))[0];
}
