import type { PermissionState } from '@capacitor/core';
import type { Position, PositionOptions } from '@capacitor/geolocation';

export type { Position };

const plugin = () => import('@capacitor/geolocation').then(({ Geolocation }) => Geolocation);

/** Asks the member for the permission first where the phone requires it. */
export async function readPosition(options: PositionOptions): Promise<Position | null> {
  return (await plugin()).getCurrentPosition(options);
}

export async function readPermissionStatus(): Promise<PermissionState> {
  return (await (await plugin()).checkPermissions()).location;
}
