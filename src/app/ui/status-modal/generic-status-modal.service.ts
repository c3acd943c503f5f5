import { Injectable } from '@angular/core';
import { Subject, take } from 'rxjs';

import type {
  GenericStatusModalConfig,
  GenericStatusModalDismissResult,
} from './generic-status-modal.model';
import { ModalService } from './modal-visibility.service';

interface StatusModalRequest {
  config: GenericStatusModalConfig;
  onClose?: (result: GenericStatusModalDismissResult) => void;
}

/** The app-wide status modal, shown by the root screen over whatever is open. */
@Injectable({ providedIn: 'root' })
export class GenericStatusModalService {
  private readonly visibility = new ModalService();
  readonly isVisible$ = this.visibility.isVisible$;
  /** Fed by the host. */
  readonly didDismiss$ = new Subject<GenericStatusModalDismissResult>();
  genericStatusModalConfig: GenericStatusModalConfig | null = null;

  set({ config, onClose }: StatusModalRequest): void {
    this.genericStatusModalConfig = config;
    if (onClose) {
      this.didDismiss$.pipe(take(1)).subscribe((result) => {
        onClose(result);
        this.genericStatusModalConfig = null;
      });
    }
  }

  open(): void {
    this.visibility.open();
  }

  setAndOpen(request: StatusModalRequest): void {
    this.set(request);
    this.open();
  }

  close(): void {
    this.visibility.close();
    this.genericStatusModalConfig = null;
  }
}
