export const MIN_NAME_LENGTH = 3;

export const AppLimits = {
  /** Seconds until a code or link can be sent again. */
  RESEND_OTP_TIMING: 30,
  /** Megabytes of 1024 x 1024 bytes. */
  UPLOAD_FILE_SIZE: 2,
} as const;
