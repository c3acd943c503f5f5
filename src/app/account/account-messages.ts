export const ProfileErrorMessages = {
  update: 'Update Failed. Please try again',
  social: 'Error occurred while saving social media profiles. Please try again.',
  notificationPreferences: 'Error Getting Notification Preferences',
  preferenceUpdate: 'Error updating preferences. Please try again',
  verifyEmailError: 'Oops! Something went wrong. Please try again later.',
  logoutFailure: 'Failed to logout. Please restart app and try again',
  updateDefaultAccount: 'Something went wrong, Please try again.',
} as const;

const EmailErrorMessages = {
  emailAlreadyVerified: 'The email address is already verified.',
  emailAlreadyExists: 'The email address is same as before.',
  emailUpdate: 'Error occurred while updating the email. Please try again.',
  resendEmail: 'Something went wrong sending the email. Please try again.',
} as const;

export const EmailInfoMessages = {
  updateEmail: 'Please update the email address in profile',
} as const;

export const EmailUpdateErrorCode = {
  EMAIL_ALREADY_VERIFIED: 'EMAIL_ALREADY_VERIFIED',
  EMAIL_ALREADY_EXISTS: 'EMAIL_ALREADY_EXISTS',
} as const;

export function emailUpdateErrorText(errorCode: string | undefined): string {
  return errorCode === EmailUpdateErrorCode.EMAIL_ALREADY_EXISTS
    ? EmailErrorMessages.emailAlreadyExists
    : errorCode === EmailUpdateErrorCode.EMAIL_ALREADY_VERIFIED
      ? EmailErrorMessages.emailAlreadyVerified
      : EmailErrorMessages.emailUpdate;
}

export function emailResendErrorText(errorCode: string | undefined): string {
  return errorCode === EmailUpdateErrorCode.EMAIL_ALREADY_VERIFIED
    ? EmailErrorMessages.emailAlreadyVerified
    : EmailErrorMessages.resendEmail;
}
