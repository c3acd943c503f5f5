import type { ApiResponse } from '../api/api-response.model';
import { Refusal, refusalIn } from '../api/reply';
import { reportMistake } from './report-mistake';

export const CONNECTION_LOST =
  'Failed to complete request. Check your internet connection and try again.';

/** Why something did not load. */
export interface Failure {
  /** The HTTP status of the failed call, or 0 without a connection. Null for other failures, such as a `Refusal`. */
  status: number | null;
  /** The message for the member: why the server refused, or why it does not work at the moment. */
  reason?: string;
  /** Why the server refused. Missing after all other failures, because then another try may help. */
  refusal?: string;
}

interface FailedCall {
  status?: number;
  error?: Partial<ApiResponse> | null;
}

export function failureOf(cause?: unknown): Failure {
  reportMistake(cause);
  const { status = null, error } = (cause ?? {}) as FailedCall;
  const refusal = cause instanceof Refusal ? cause.message : refusalIn(cause)?.reason;
  return {
    status: isConnectionLost(cause) ? 0 : status,
    reason: Number(status) >= 500 ? error?.reason : refusal,
    refusal,
  };
}

/** Whether the connection was lost. `ErrorService` replaces such a failure with the text `CONNECTION_LOST`. */
export function isConnectionLost(failure: unknown): boolean {
  const { status, message } = (failure ?? {}) as { status?: unknown; message?: unknown };
  return status === 0 || [failure, message].includes(CONNECTION_LOST);
}
