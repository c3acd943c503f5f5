export const CONNECTION_LOST =
  'Failed to complete request. Check your internet connection and try again.';

/** What a page says of a load that failed: 0 without a connection, null when the server refused it. */
export function failedStatusOf(failure: unknown): number | null {
  const { status } = (failure ?? {}) as { status?: number };
  return isConnectionLost(failure) ? 0 : (status ?? null);
}

/** Also of a failure of which `ErrorService` has left the text alone. */
export function isConnectionLost(failure: unknown): boolean {
  const { status, message } = (failure ?? {}) as { status?: unknown; message?: unknown };
  return status === 0 || [failure, message].includes(CONNECTION_LOST);
}
