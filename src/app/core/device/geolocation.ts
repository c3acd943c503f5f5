import { callPhone, takesCalls } from './phone-shell';

export interface Position {
  coords: Pick<GeolocationCoordinates, 'latitude' | 'longitude'>;
}

/** Asks the member for the permission first where the phone requires it. */
export function readPosition(options: PositionOptions): Promise<Position | null> {
  return takesCalls()
    ? callPhone('Geolocation', 'getCurrentPosition', options)
    : new Promise((resolve, reject) => {
        navigator.geolocation.getCurrentPosition(resolve, reject, options);
      });
}

/** The app asks for the coarse place only, so the state of the exact one never changes. */
export async function readPermissionStatus(): Promise<string> {
  if (takesCalls()) {
    const { coarseLocation } = await callPhone<{ coarseLocation: string }>(
      'Geolocation',
      'checkPermissions',
    );
    return coarseLocation;
  }
  return (await navigator.permissions.query({ name: 'geolocation' })).state;
}
