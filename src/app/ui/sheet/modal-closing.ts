/** How a modal was closed, and with what. */
export interface ModalClosing<T = unknown> {
  data?: T;
  role?: string;
}

/** A tap beside a sheet, or a finger that drags it down, is no decision to give up what was typed in it. */
export const isSlip = ({ role }: ModalClosing): boolean =>
  role === 'backdrop' || role === 'gesture';
