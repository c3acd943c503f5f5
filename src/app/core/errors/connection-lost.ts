export const CONNECTION_LOST =
  'Failed to complete request. Check your internet connection and try again.';

/** What a page says of a load that failed: 0 without a connection, null when the server refused it. */
export function failedStatusOf(failure: unknown): number | null {
  const { status } = (failure ?? {}) as { status?: number };
  return isConnectionLost(failure) ? 0 : (status ?? null);
}

/** Also of a failure of which `ErrorService.handleError` has left the text alone. */
export function isConnectionLost(failure: unknown): boolean {
  return (
    failure === CONNECTION_LOST ||
    (failure as { status?: unknown } | null | undefined)?.status === 0
  );
}
