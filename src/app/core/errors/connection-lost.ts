export const CONNECTION_LOST =
  'Failed to complete request. Check your internet connection and try again.';

/** Also of a failure of which `ErrorService.handleError` has left the text alone. */
export function isConnectionLost(failure: unknown): boolean {
  return (
    failure === CONNECTION_LOST ||
    (failure as { status?: unknown } | null | undefined)?.status === 0
  );
}
