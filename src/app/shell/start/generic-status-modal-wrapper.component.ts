import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, map } from 'rxjs';

import type { ButtonConfig } from '../../ui/button/button-config.model';
import { GenericStatusModalComponent } from '../../ui/status-modal/generic-status-modal.component';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';

/** Shows the status modal of the whole app. Its code loads when the modal opens for the first time. */
@Component({
  selector: 'app-generic-status-modal-wrapper',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [GenericStatusModalComponent],
  template: `
    @defer (when opening()) {
      @for (one of [opening()]; track one) {
        @if (one && service.genericStatusModalConfig; as config) {
          <app-generic-status-modal
            [config]="config"
            (opened)="service.reportOpened()"
            (modalDismissEvent)="dismiss($event)"
          />
        }
      }
    }
  `,
})
export class GenericStatusModalWrapperComponent {
  protected readonly service = inject(GenericStatusModalService);
  /** False while no modal is shown. Otherwise a new number for each modal, because a closed one cannot open again. */
  protected readonly opening = toSignal(
    this.service.isVisible$.pipe(
      distinctUntilChanged(),
      map((isVisible, change) => isVisible && change),
    ),
    { initialValue: false },
  );

  protected dismiss(clickedButtonConfig?: ButtonConfig): void {
    this.service.didDismiss$.next({ clickedButtonConfig });
    this.service.close();
  }
}
