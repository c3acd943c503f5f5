import type { ApiResponse } from '../core/api/api-response.model';
import { CartErrorCode } from './payment.model';

/** Whether the cart was paid for already, or has expired. The server says so in a refusal or in a failed call. */
export function isCartGone(answer: unknown): boolean {
  const { errors, error } = answer as Partial<ApiResponse & { error: Partial<ApiResponse> }>;
  return (errors ?? error?.errors ?? []).some(
    ({ errorCode }) => errorCode === CartErrorCode.CART_NOT_FOUND,
  );
}
