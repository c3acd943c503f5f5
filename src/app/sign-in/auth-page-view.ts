import { isRecord } from '../core/common/records';

/** The steps of the sign-in page. `pageView` in its address names the one that is shown. */
export const AuthPageView = {
  MOBILE_NUMBER: 'mobileNumber',
  OTP: 'otp',
  SIGN_IN: 'signin',
} as const;
export type AuthPageView = (typeof AuthPageView)[keyof typeof AuthPageView];

export interface AuthData {
  /** Ten digits, without the country code. */
  phone: string;
}

/** Reads the phone number that the later steps need. Null when the address has none, or is damaged. */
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
