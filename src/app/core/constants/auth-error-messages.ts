export const AuthErrorMessages = {
  SEND_OTP: 'Something went wrong, while sending otp, please try again!',
  VERIFY_OTP: 'Something went wrong, while verify otp, please try again!',
  NAME_TOO_SHORT: 'Please enter name with atleast 3 characters',
  INVALID_NAME: 'Please enter a valid name',
} as const;
