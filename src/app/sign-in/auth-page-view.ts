import { isRecord } from '../core/common/records';

/** What the sign-in page shows, named by its query. */
export const AuthPageView = {
  MOBILE_NUMBER: 'mobileNumber',
  OTP: 'otp',
  SIGN_IN: 'signin',
} as const;
export type AuthPageView = (typeof AuthPageView)[keyof typeof AuthPageView];

export interface AuthData {
  /** Ten digits, as typed. */
  phone: string;
}

/** A link may bring any text; without a number the later views have nothing to show. */
export function readAuthData(pageViewParams: string | null): AuthData | null {
  try {
    const { authData } = JSON.parse(pageViewParams ?? '{}') as { authData?: unknown };
    return isRecord(authData) && typeof authData['phone'] === 'string'
      ? { phone: authData['phone'] }
      : null;
  } catch {
    return null;
  }
}
