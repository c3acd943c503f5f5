import { inject, Injectable, signal } from '@angular/core';
import { filter, firstValueFrom, Subject, take } from 'rxjs';

import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import type {
  GenericStatusModalConfig,
  GenericStatusModalDismissResult,
} from './generic-status-modal.model';
import { ModalService } from './modal.service';

interface StatusModalRequest {
  config: GenericStatusModalConfig;
  onClose?: (result: GenericStatusModalDismissResult) => void;
}

/** In milliseconds. The screen is not blocked longer than this, because the code of the modal may fail to load. */
const LONGEST_OPENING = 5000;

/** The app-wide status modal, shown by the root screen over whatever is open. */
@Injectable({ providedIn: 'root' })
export class GenericStatusModalService {
  private readonly screen = inject(ScreenBlockService);
  private readonly visibility = new ModalService();
  readonly isVisible$ = this.visibility.isVisible$;
  /** `GenericStatusModalWrapperComponent` emits the chosen button here, if any, when the modal is dismissed. */
  readonly didDismiss$ = new Subject<GenericStatusModalDismissResult>();
  private readonly config = signal<GenericStatusModalConfig | null>(null);
  private isOpen = false;
  /** `GenericStatusModalWrapperComponent` calls this when the modal appears. */
  reportOpened: () => void = () => undefined;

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
    if (!this.isOpen) {
      this.isOpen = true;
      // Block the screen until the modal appears, because the member might repeat the action before that.
      void this.screen.blockDuring(
        new Promise<void>((resolve) => {
          this.reportOpened = resolve;
          setTimeout(resolve, LONGEST_OPENING);
        }),
      );
    }
  }

  /** Shows a modal. If another one is open, waits until that one has closed. */
  setAndOpen(request: StatusModalRequest): void {
    if (this.isOpen) {
      void this.waitUntilClosed().then(() => {
        this.setAndOpen(request);
      });
    } else {
      this.set(request);
      this.open();
    }
  }

  async waitUntilClosed(): Promise<void> {
    await firstValueFrom(this.isVisible$.pipe(filter((isVisible) => !isVisible)));
  }

  close(): void {
    this.visibility.close();
    this.config.set(null);
    this.isOpen = false;
    this.reportOpened();
  }
}
