/** How a modal was closed, and the data that it returned. */
export interface ModalClosing<T = unknown> {
  data?: T;
  role?: string;
}

/** Returns whether the member closed a sheet without using its buttons, which may be a mistake. */
export const wasClosedWithoutButton = ({ role }: ModalClosing): boolean =>
  role === 'backdrop' || role === 'gesture';
