import type { PermissionState } from '@capacitor/core';
import type { Position, PositionOptions } from '@capacitor/geolocation';

export type { Position };

/** A plug-in answers to every name, also to `then`, so a promise must never deliver the plug-in itself. */
const load = () => import('@capacitor/geolocation');

/** Asks the member for the permission first where the phone requires it. */
export async function readPosition(options: PositionOptions): Promise<Position | null> {
  const { Geolocation } = await load();
  return Geolocation.getCurrentPosition(options);
}

/** The app asks for the coarse place only, so the state of the exact one never changes. */
export async function readPermissionStatus(): Promise<PermissionState> {
  const { Geolocation } = await load();
  return (await Geolocation.checkPermissions()).coarseLocation;
}
