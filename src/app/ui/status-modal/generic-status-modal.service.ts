import { Injectable, signal } from '@angular/core';
import { Subject, take } from 'rxjs';

import type {
  GenericStatusModalConfig,
  GenericStatusModalDismissResult,
} from './generic-status-modal.model';
import { ModalService } from './modal.service';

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
  private readonly config = signal<GenericStatusModalConfig | null>(null);

  get genericStatusModalConfig(): GenericStatusModalConfig | null {
    return this.config();
  }

  set({ config, onClose }: StatusModalRequest): void {
    this.config.set(config);
    if (onClose) {
      this.didDismiss$.pipe(take(1)).subscribe((result) => {
        onClose(result);
        this.config.set(null);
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
    this.config.set(null);
  }
}
