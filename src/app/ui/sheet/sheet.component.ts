import { ChangeDetectionStrategy, Component, input, output, viewChild } from '@angular/core';
import { IonModal } from '@ionic/angular';

import { ModalHeaderComponent } from '../modal-header/modal-header.component';
import type { ModalClosing } from './modal-closing';

/**
 * A bottom sheet as high as its content. It opens when a screen places it, and the screen takes it
 * away when it hears `closed`: not earlier, or the next one does not open.
 */
@Component({
  selector: 'app-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonModal, ModalHeaderComponent],
  template: `
    <ion-modal
      class="app-sheet"
      [isOpen]="true"
      [initialBreakpoint]="1"
      [breakpoints]="[0, 1]"
      [handle]="true"
      (didDismiss)="closed.emit($event.detail)"
    >
      <ng-template>
        <div class="app-sheet-content">
          @if (heading()) {
            <app-modal-header>
              <h2>{{ heading() }}</h2>
            </app-modal-header>
          }
          <ng-content />
        </div>
      </ng-template>
    </ion-modal>
  `,
})
export class SheetComponent {
  /** With a heading comes a close button. */
  readonly heading = input('');
  readonly closed = output<ModalClosing>();

  private readonly modal = viewChild.required(IonModal);

  async close(data?: unknown, role?: string): Promise<void> {
    await this.modal().dismiss(data, role);
  }
}
