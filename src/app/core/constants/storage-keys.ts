/** Keys of the phone's local store that several areas share. */
export const StorageKeys = {
  appAccessToken: 'appAccessToken',
  recentSearchWorkspace: 'recentSearchWorkspaces',
  recentSearchLocation: 'recentSearchLocation',
  // Nothing writes the next two any more; every sign-in removes what older versions left.
  branchReferee: 'branchReferee',
  defaultAccount: 'defaultAccount',
  visitOtpGuideClosed: 'visitOtpGuideClosed',
  selflessGuideClosed: 'selflessGuideClosed',
  pendingPayments: 'pendingPayments',
} as const;
export type StorageKeys = (typeof StorageKeys)[keyof typeof StorageKeys];

export const SelectedLocationStorage = {
  STORAGE_KEY: 'selectedLocation',
  /** To be raised when the stored record changes its shape: other versions are dropped on reading. */
  STORAGE_VERSION: 'V1',
} as const;
