import { Injectable } from '@angular/core';
import { BehaviorSubject, map, type Observable } from 'rxjs';

export interface ModalInstance {
  open(): void;
  close(closing?: { role?: string }): void;
  isVisible$: Observable<boolean>;
  modalAction$: Observable<{ visible: boolean }>;
}

/** Opens and closes one modal, which its screen shows while `isVisible$` is true. Each modal needs its own instance. */
@Injectable()
export class ModalService {
  private readonly action = new BehaviorSubject({ visible: false });
  readonly modalAction$ = this.action.asObservable();
  readonly isVisible$ = this.modalAction$.pipe(map(({ visible }) => visible));

  open(callback?: () => void): void {
    this.action.next({ visible: true });
    callback?.();
  }

  close(role?: string, callback?: (closing: { role?: string }) => void): void {
    this.action.next({ visible: false });
    callback?.({ role });
  }

  getModalInstance(
    callbacks: { onOpen?: () => void; onClose?: (closing: { role?: string }) => void } = {},
  ): ModalInstance {
    return {
      open: () => {
        this.open(callbacks.onOpen);
      },
      close: ({ role } = {}) => {
        this.close(role, callbacks.onClose);
      },
      isVisible$: this.isVisible$,
      modalAction$: this.modalAction$,
    };
  }
}
