import { headStart, type Place } from '../common/head-start';
import { readPermissionStatus, readPosition } from './geolocation';

export type { Place };

const LONGEST_AGE = 12 * 60 * 60 * 1000;

/** Where the phone is, null if that cannot be had: nobody is asked for a permission here. */
export function readPlaceAtStart(): Promise<Place> {
  headStart.place = readKnownPlace().catch(() => null);
  return headStart.place;
}

/** For the first list of this run, so that all its pages are sorted around the same point. */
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
