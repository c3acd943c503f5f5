/** Read from the message that brought it, or typed. */
export const OtpSubmitMode = { AUTO: 'auto', MANUAL: 'manual' } as const;
export type OtpSubmitMode = (typeof OtpSubmitMode)[keyof typeof OtpSubmitMode];
