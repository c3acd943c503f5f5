/** The envelope of every API reply. */
export interface ApiResponse<T = unknown> {
  success: boolean;
  data?: T;
  /** What the member is to read when `success` is false. */
  reason?: string;
  errors?: ApiErrorItem[];
}

export interface ApiErrorItem {
  errorCode: string;
  errorMessage: string;
}
