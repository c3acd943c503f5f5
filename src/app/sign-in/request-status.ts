/**
 * Names three request states, and derives the type from the same object.
 */
export const RequestStatus = {
  LOADING: 'LOADING',
  SUCCESS: 'SUCCESS',
  FAILURE: 'FAILURE',
} as const;
export type RequestStatus = (typeof RequestStatus)[keyof typeof RequestStatus];
