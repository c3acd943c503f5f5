import type { ApiResponse } from '../core/api/api-response.model';
import { CartErrorCode } from './payment.model';

/** Whether the server says that the cart no longer exists. `answer` is its reply, or the error of a failed call. */
export function isCartGone(answer: unknown): boolean {
  const { errors, error } = answer as Partial<ApiResponse & { error: Partial<ApiResponse> }>;
  return (errors ?? error?.errors ?? []).some(
    ({ errorCode }) => errorCode === CartErrorCode.CART_NOT_FOUND,
  );
}
