export const AuthErrorMessages = {
  SEND_OTP: 'Something went wrong, while sending otp, please try again!',
  VERIFY_OTP: 'Something went wrong, while verify otp, please try again!',
  NAME_TOO_SHORT: 'Please enter name with atleast 3 characters',
  INVALID_NAME: 'Please enter a valid name',
} as const;

/** Messages for a Google sign-up that failed. */
export const GoogleLoginError = {
  UNABLE_TO_LOGIN: 'Unable to login',
  PERMISSION_DENIED: 'Please allow permission',
} as const;
export type GoogleLoginError = (typeof GoogleLoginError)[keyof typeof GoogleLoginError];
