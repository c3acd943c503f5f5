/** AUTO: the app read the code from the SMS and sent it. MANUAL: the member sent it. */
export const OtpSubmitMode = { AUTO: 'auto', MANUAL: 'manual' } as const;
export type OtpSubmitMode = (typeof OtpSubmitMode)[keyof typeof OtpSubmitMode];
