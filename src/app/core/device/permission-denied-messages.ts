import type { PermissionErrorType } from './permissions';

/** The texts of the alert that leads to the phone's settings. */
export const PermissionDeniedMessages: Readonly<Record<PermissionErrorType, string>> = {
  LOCATION_DENIED:
    'It looks like you have denied permissions required by this feature. It can be enabled under Settings > Location',
  PERMISSION_DENIED:
    'It looks like you have denied permissions required by this feature. It can be enabled under Settings > Apps > Ovra > Permissions',
  LOCATION_DISABLED:
    'It looks like you have disabled the services required by this feature. It can be enabled under Settings',
  CONTACT_DENIED:
    'It looks like you have denied permissions required by this feature. It can be enabled under Settings > Contacts',
  CONTACT_PERMISSION_DENIED:
    'It looks like you have disabled the services required by this feature. It can be enabled under Settings',
};
