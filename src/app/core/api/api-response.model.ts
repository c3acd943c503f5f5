/** The form of nearly all replies of the API. */
export interface ApiResponse<T = unknown> {
  success: boolean;
  data?: T;
  /** The message for the member when `success` is false. */
  reason?: string;
  errors?: ApiErrorItem[];
}

export interface ApiErrorItem {
  errorCode: string;
  errorMessage: string;
}
