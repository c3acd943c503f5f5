/** How a modal was closed, and with what. */
export interface ModalClosing<T = unknown> {
  data?: T;
  role?: string;
}
