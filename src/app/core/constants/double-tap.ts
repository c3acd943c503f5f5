/** The longest time between the two taps of a double tap, in milliseconds. */
export const DOUBLE_TAP_TIME = 350;
