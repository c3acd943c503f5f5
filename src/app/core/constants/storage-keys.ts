/** Keys under which the app keeps data between runs. */
export const StorageKeys = {
  appAccessToken: 'appAccessToken',
  recentSearchWorkspace: 'recentSearchWorkspaces',
  recentSearchLocation: 'recentSearchLocation',
  // Only older versions of the app wrote the next two keys. Each sign-in removes them.
  branchReferee: 'branchReferee',
  defaultAccount: 'defaultAccount',
  visitOtpGuideClosed: 'visitOtpGuideClosed',
  selflessGuideClosed: 'selflessGuideClosed',
  pendingPayments: 'pendingPayments',
  drafts: 'drafts',
} as const;
export type StorageKeys = (typeof StorageKeys)[keyof typeof StorageKeys];

export const SelectedLocationStorage = {
  STORAGE_KEY: 'selectedLocation',
  /** Change this when the stored record gets another shape: records of other versions are removed on reading. */
  STORAGE_VERSION: 'V1',
} as const;
