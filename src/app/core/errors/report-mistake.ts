/** Reports a mistake in our code, or a reply of an unexpected form, which would otherwise look like a failed call. */
export function reportMistake(cause: unknown): void {
  if (cause instanceof TypeError || cause instanceof RangeError) {
    reportError(cause);
  }
}
