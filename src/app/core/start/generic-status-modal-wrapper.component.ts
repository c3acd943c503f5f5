import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import type { ButtonConfig } from '../../ui/button/button-config.model';
import { GenericStatusModalComponent } from '../../ui/status-modal/generic-status-modal.component';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';

/** The host of the app-wide status modal; its code loads when it is first shown. */
@Component({
  selector: 'app-generic-status-modal-wrapper',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [GenericStatusModalComponent],
  template: `
    @defer (when isVisible()) {
      @if (isVisible() && service.genericStatusModalConfig; as config) {
        <app-generic-status-modal [config]="config" (modalDismissEvent)="dismiss($event)" />
      }
    }
  `,
})
export class GenericStatusModalWrapperComponent {
  protected readonly service = inject(GenericStatusModalService);
  protected readonly isVisible = toSignal(this.service.isVisible$, { initialValue: false });

  protected dismiss(clickedButtonConfig?: ButtonConfig): void {
    this.service.didDismiss$.next({ clickedButtonConfig });
    this.service.close();
  }
}
