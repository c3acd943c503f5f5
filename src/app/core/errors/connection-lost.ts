import { Refusal, refusalIn } from '../api/reply';

export const CONNECTION_LOST =
  'Failed to complete request. Check your internet connection and try again.';

/** Why something did not load. */
export interface Failure {
  /** 0 without a connection; null when the server refused, or when it is not known. */
  status: number | null;
  /** Of a refusal, for the member. */
  reason?: string;
}

export function failureOf(cause?: unknown): Failure {
  const { status } = (cause ?? {}) as { status?: number };
  return {
    status: isConnectionLost(cause) ? 0 : (status ?? null),
    reason: cause instanceof Refusal ? cause.message : refusalIn(cause)?.reason,
  };
}

/** Also of a failure of which `ErrorService` has left the text alone. */
export function isConnectionLost(failure: unknown): boolean {
  const { status, message } = (failure ?? {}) as { status?: unknown; message?: unknown };
  return status === 0 || [failure, message].includes(CONNECTION_LOST);
}
