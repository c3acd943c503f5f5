export const MIN_NAME_LENGTH = 3;

export const AppLimits = {
  /** Seconds until a code can be sent again. */
  RESEND_OTP_TIMING: 30,
  /** Megabytes of 1024 x 1024 bytes. */
  UPLOAD_FILE_SIZE: 2,
} as const;

/** On one slide of the date strip of a desk booking. */
export const CALENDAR_DATES_PER_SLIDE = 8;
