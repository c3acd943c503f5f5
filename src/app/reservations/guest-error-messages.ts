/**
 * Holds fixed texts for problems with guests, colleagues and the phone's contacts.
 * `guests/guest-messages.ts` exports another `GuestErrorMessages`, so the import path decides
 * which texts a component shows, and a change here does not reach the other. `as const` makes the
 * texts read-only for the compiler.
 */
export const GuestErrorMessages = {
  listFetch: 'Something went wrong while fetching the guests list.',
  newGuestAddition: 'Could not save the guest. Please try again.',
  guestDeletion: 'Could not delete the guest. Please try again.',
  guestDeletionInProcess: 'Please wait guest deletion already requested.',
  guestsNullState: 'You have not added any guests.',
  externalGuestsPermissionError:
    'You don’t have the permission to add external guests. Please contact your team account admin.',
  colleagueListFetch: 'Colleague list could not be fetched, please try again.',
  colleagueNullState:
    'You don’t have any colleagues added on your team tavlo plan. Please add users on Team dashboard.',
} as const;

/** Why no guest could be taken from the phone's contacts. */
export const ContactErrorMessages = {
  PERMISSION_DENIED: 'Please allow contact permission',
  PLUGIN_WARNING: '[PLUGINS WARNING] Share functionality works on real devices only',
} as const;
