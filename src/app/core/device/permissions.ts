/** What a phone or browser says about a permission. */
export const LocationPermissionState = {
  PROMPT: 'prompt',
  PROMPT_WITH_RATIONALE: 'prompt-with-rationale',
  GRANTED: 'granted',
  DENIED: 'denied',
} as const;
export type LocationPermissionState =
  (typeof LocationPermissionState)[keyof typeof LocationPermissionState];

export const ContactPermissionState = LocationPermissionState;
export type ContactPermissionState = LocationPermissionState;

export const PermissionErrorType = {
  LOCATION_DENIED: 'LOCATION_DENIED',
  LOCATION_DISABLED: 'LOCATION_DISABLED',
  PERMISSION_DENIED: 'PERMISSION_DENIED',
  CONTACT_DENIED: 'CONTACT_DENIED',
  CONTACT_PERMISSION_DENIED: 'CONTACT_PERMISSION_DENIED',
} as const;
export type PermissionErrorType = (typeof PermissionErrorType)[keyof typeof PermissionErrorType];
