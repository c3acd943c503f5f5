import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { UtilsService } from '../../core/common/utils.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ModalCloseRole } from '../../core/errors/api-error.model';
import { IconComponent } from '../icon/icon.component';

/** The header of a sheet or modal: a heading, if there is one, and a button that closes the topmost sheet or modal. */
@Component({
  selector: 'app-modal-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <div><ng-content /></div>
    <button type="button" aria-label="Close" (click)="close()">
      <app-icon [src]="icon" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      min-height: var(--app-touch);
      padding: var(--ion-safe-area-top, 0px) var(--app-space-4) 0;
      background: var(--app-card);
    }
    div {
      display: flex;
      flex: 1;
      align-items: center;
      gap: var(--app-space-2);
      min-width: 0;
      padding-block: var(--app-space-2);
      font: var(--app-type-section);
      color: var(--ion-color-secondary);
    }
    button {
      flex: none;
      width: var(--app-touch);
      height: var(--app-touch);
      margin-right: -10px;
      padding: 0;
      border: 0;
      border-radius: 50%;
      background: none;
      font-size: 24px;
      line-height: 0;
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
