import { headStart, type Place } from '../speed/head-start';
import { readPermissionStatus, readPosition } from './geolocation';

export type { Place };

const LONGEST_AGE = 12 * 60 * 60 * 1000;

/** Reads the phone's position without asking for permission. Returns null if that is not possible. */
export function readPlaceAtStart(): Promise<Place> {
  headStart.place = readKnownPlace().catch(() => null);
  return headStart.place;
}

/** Returns the position that `readPlaceAtStart` reads. Only the first call gets it, later ones get undefined. */
export function takePlaceAtStart(): Promise<Place> | undefined {
  const { place } = headStart;
  headStart.place = undefined;
  return place;
}

async function readKnownPlace(): Promise<Place> {
  if ((await readPermissionStatus()) !== 'granted') {
    return null;
  }
  const position = await readPosition({ maximumAge: LONGEST_AGE });
  return position?.coords ?? null;
}
