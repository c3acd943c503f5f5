/**
 * Holds two sign-up labels as constants, and derives their type from them.
 */
export const SignupProfileType = { GOOGLE: 'Google', EMAIL: 'Email' } as const;
export type SignupProfileType = (typeof SignupProfileType)[keyof typeof SignupProfileType];
