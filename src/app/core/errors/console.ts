/* eslint-disable no-console -- the one place that writes to it */

/** Lines for developers; members never see them. */
export const logInfo = (...line: unknown[]): void => {
  console.info(...line);
};
export const logWarning = (...line: unknown[]): void => {
  console.warn(...line);
};
export const logError = (...line: unknown[]): void => {
  console.error(...line);
};
