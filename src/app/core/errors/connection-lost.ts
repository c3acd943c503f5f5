import type { ApiResponse } from '../api/api-response.model';
import { Refusal, refusalIn } from '../api/reply';

export const CONNECTION_LOST =
  'Failed to complete request. Check your internet connection and try again.';

/** Why something did not load. */
export interface Failure {
  /** 0 without a connection; null when the server refused, or when it is not known. */
  status: number | null;
  /** The server's words for the member: why it refused, or why it is out of order. */
  reason?: string;
  /** The same words, but only of a server that refused: another try would not help. */
  refusal?: string;
}

interface FailedCall {
  status?: number;
  error?: Partial<ApiResponse> | null;
}

export function failureOf(cause?: unknown): Failure {
  const { status = null, error } = (cause ?? {}) as FailedCall;
  const refusal = cause instanceof Refusal ? cause.message : refusalIn(cause)?.reason;
  return {
    status: isConnectionLost(cause) ? 0 : status,
    reason: Number(status) >= 500 ? error?.reason : refusal,
    refusal,
  };
}

/** Also of a failure of which `ErrorService` has left the text alone. */
export function isConnectionLost(failure: unknown): boolean {
  const { status, message } = (failure ?? {}) as { status?: unknown; message?: unknown };
  return status === 0 || [failure, message].includes(CONNECTION_LOST);
}
