import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular';

import { UtilsService } from '../../core/common/utils.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ModalCloseRole } from '../../core/errors/api-error.model';

/** The close button of a sheet or modal: it closes whatever lies on top. */
@Component({
  selector: 'app-modal-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonIcon],
  template: `
    <ng-content />
    <button type="button" aria-label="Close" (click)="close()">
      <ion-icon [src]="icon" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: var(--app-touch);
      padding: 0 var(--app-space-1);
    }
    button {
      width: var(--app-touch);
      height: var(--app-touch);
      margin-left: auto;
      padding: 0;
      border: 0;
      border-radius: 50%;
      background: none;
      font-size: 20px;
      color: var(--app-ink-2);
    }
  `,
})
export class ModalHeaderComponent {
  private readonly utils = inject(UtilsService);
  protected readonly icon = CommonIconsUrls.CLOSE_BUTTON;

  protected close(): void {
    void this.utils.closeModalDialog(null, ModalCloseRole.CANCEL);
  }
}
