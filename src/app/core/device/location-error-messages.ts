import { PermissionErrorType } from './permissions';

export const LocationErrorMessages = {
  UNABLE_TO_FETCH: 'Unable to fetch location',
  PERMISSION_DENIED: 'Please allow location permission',
  LOCATION_DENIED: 'Please allow location permission of your phone',
  LOCATION_DISABLED: 'Please enable location service on your phone',
} as const;

/** The error messages of the phone, in lower case. */
export const LocationPluginErrorMessages = {
  LOCATION_DENIED: 'location unavailable',
  LOCATION_DISABLED: 'location services are not enabled',
  PERMISSION_DENIED: 'location permission was denied',
} as const;
export type LocationErrorType = keyof typeof LocationPluginErrorMessages;

/** The error codes of phones and browsers for a position that was not found, or not in time. */
const NO_PLACE: readonly unknown[] = ['OS-PLUG-GLOC-0002', 'OS-PLUG-GLOC-0010', 2, 3];

/** Whether the phone has failed to find its position. Nothing was refused, so another try may succeed. */
export function isPlaceUnknown(failure: unknown): boolean {
  return NO_PLACE.includes((failure as { code?: unknown } | undefined)?.code);
}

export function locationErrorTypeOf(phoneMessage: string | undefined): LocationErrorType {
  // Some phones end the sentence with a full stop.
  switch (phoneMessage?.toLowerCase().replace(/\.$/, '')) {
    case LocationPluginErrorMessages.LOCATION_DENIED:
      return PermissionErrorType.LOCATION_DENIED;
    case LocationPluginErrorMessages.LOCATION_DISABLED:
    // The phone offered to switch location on, but the member declined.
    case 'request to enable location was denied':
      return PermissionErrorType.LOCATION_DISABLED;
    default:
      return PermissionErrorType.PERMISSION_DENIED;
  }
}
