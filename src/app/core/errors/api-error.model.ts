export const ApiErrorKind = { SUCCESS_FALSE: 0, HTTP_ERROR: 1 } as const;
export type ApiErrorKind = (typeof ApiErrorKind)[keyof typeof ApiErrorKind];

export const WorkHourStatus = { OPEN: 'OPEN', CLOSED: 'CLOSED' } as const;
export type WorkHourStatus = (typeof WorkHourStatus)[keyof typeof WorkHourStatus];

/** Tells the code that opened a sheet how it was closed. */
export const ModalCloseRole = {
  SUBMIT: 'SUBMIT',
  CANCEL: 'CANCEL',
  PLATFORM_BACK: 'PLATFORM_BACK',
} as const;
export type ModalCloseRole = (typeof ModalCloseRole)[keyof typeof ModalCloseRole];

export const TypeaheadTheme = { DEFAULT: 'DEFAULT', LIGHT: 'LIGHT' } as const;
export type TypeaheadTheme = (typeof TypeaheadTheme)[keyof typeof TypeaheadTheme];
