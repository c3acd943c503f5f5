/** How a modal was closed, and the data that it returned. */
export interface ModalClosing<T = unknown> {
  data?: T;
  role?: string;
}

/** Whether the member closed a sheet with a tap beside it or by dragging it down, which may be a mistake. */
export const isSlip = ({ role }: ModalClosing): boolean =>
  role === 'backdrop' || role === 'gesture';
