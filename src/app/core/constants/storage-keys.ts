/** Keys of the phone's local store that several areas share. */
export const StorageKeys = {
  appAccessToken: 'appAccessToken',
  recentSearchWorkspace: 'recentSearchWorkspaces',
  recentSearchLocation: 'recentSearchLocation',
  // Only older versions of the app have written the next two keys. Each sign-in removes them.
  branchReferee: 'branchReferee',
  defaultAccount: 'defaultAccount',
  visitOtpGuideClosed: 'visitOtpGuideClosed',
  selflessGuideClosed: 'selflessGuideClosed',
  pendingPayments: 'pendingPayments',
} as const;
export type StorageKeys = (typeof StorageKeys)[keyof typeof StorageKeys];

export const SelectedLocationStorage = {
  STORAGE_KEY: 'selectedLocation',
  /**
   * Change this when the stored record gets another shape: records of other versions are removed when they are read.
   */
  STORAGE_VERSION: 'V1',
} as const;
