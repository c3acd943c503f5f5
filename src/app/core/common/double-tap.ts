/** In milliseconds: what a hurried finger calls the same tap. */
export const LONGEST_PAUSE = 350;
