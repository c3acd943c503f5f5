/** How a modal was closed, and the data that it returned. */
export interface ModalClosing<T = unknown> {
  data?: T;
  role?: string;
}

/** If true, the member may have closed the sheet by mistake. */
export const wasClosedWithoutButton = ({ role }: ModalClosing): boolean =>
  role === 'backdrop' || role === 'gesture';
