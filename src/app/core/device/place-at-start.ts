import { readPermissionStatus, readPosition } from './geolocation';

export type Place = Pick<GeolocationCoordinates, 'latitude' | 'longitude'> | null;

const LONGEST_AGE = 12 * 60 * 60 * 1000;
const LONGEST_WAIT = 150;

let place: Promise<Place> | undefined;

/** Where the phone is, as far as that can be had at once: nobody is asked for a permission here. */
export function readPlaceAtStart(): Promise<Place> {
  place = Promise.race([
    readKnownPlace().catch(() => null),
    new Promise<null>((resolve) => {
      setTimeout(resolve, LONGEST_WAIT, null);
    }),
  ]);
  return place;
}

/** For the first list of this run, so that all its pages are sorted around the same point. */
export function takePlaceAtStart(): Promise<Place> | undefined {
  const taken = place;
  place = undefined;
  return taken;
}

async function readKnownPlace(): Promise<Place> {
  if ((await readPermissionStatus()) !== 'granted') {
    return null;
  }
  const position = await readPosition({ maximumAge: LONGEST_AGE, timeout: LONGEST_WAIT });
  return position?.coords ?? null;
}
