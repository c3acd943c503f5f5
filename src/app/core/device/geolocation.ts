import { callNativePlugin, canCallNativePlugins } from './phone-shell';

export interface Position {
  coords: Pick<GeolocationCoordinates, 'latitude' | 'longitude'>;
}

/** Reads the position. The phone or browser first asks the member for permission, if it is still needed. */
export function readPosition(options: PositionOptions): Promise<Position | null> {
  return canCallNativePlugins()
    ? callNativePlugin('Geolocation', 'getCurrentPosition', options)
    : new Promise((resolve, reject) => {
        navigator.geolocation.getCurrentPosition(resolve, reject, options);
      });
}

/** Returns the permission for the approximate position, because the app does not need the exact one. */
export async function readPermissionStatus(): Promise<string> {
  if (canCallNativePlugins()) {
    const { coarseLocation } = await callNativePlugin<{ coarseLocation: string }>(
      'Geolocation',
      'checkPermissions',
    );
    return coarseLocation;
  }
  return (await navigator.permissions.query({ name: 'geolocation' })).state;
}
