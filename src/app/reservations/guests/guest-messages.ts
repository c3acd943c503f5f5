/**
 * Holds the texts that the guest screens show for failures, empty lists, successes and tabs. In
 * the add-guest sheet, `newGuestAddition` is only the fallback for a refusal without a reason.
 */
export const GuestErrorMessages = {
  listFetch: 'Something went wrong while fetching the guests list.',
  newGuestAddition: 'Could not save the guest. Please try again.',
  guestDeletion: 'Could not delete the guest. Please try again.',
  guestsNullState: 'You have not added any guests.',
  externalGuestsPermissionError:
    'You don’t have the permission to add external guests. Please contact your team account admin.',
  colleagueListFetch: 'Colleague list could not be fetched, please try again.',
  colleagueNullState:
    'You don’t have any colleagues added on your team tavlo plan. Please add users on Team dashboard.',
} as const;

/**
 * `guestDeletion` exists here and in `GuestErrorMessages` with opposite meanings, so check which
 * constant you use. `guests.spec.ts` repeats the deletion text literally and must change with it.
 */
export const GuestSuccessMessages = {
  newGuestAdded: 'New Guest added successfully!',
  guestDeletion: 'Guest deleted successfully!',
} as const;

export const MemberTabInfoMessages = {
  colleagueTabInfo:
    'Only colleagues who are activated on team tavlo plan and who are eligible for this booking can be added',
  externalGuestTabInfo: 'External guests from outside your corporate can be added',
} as const;
