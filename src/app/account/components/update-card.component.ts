import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';

import { GlobalService } from '../../core/common/global.service';
import { UtilsService } from '../../core/common/utils.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonExpand, ButtonFill, FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { IconComponent } from '../../ui/icon/icon.component';
import { AppUpdateService, UPDATE_OK } from '../app-update.service';

const UPDATE_ERROR = {
  UNEXPECTED: 'An unexpected error occurred. Please try again later',
  UPDATE_NOT_COMPLETED_WITH_ERROR_CODE: (code: number) =>
    `Update could not be completed due to an error. Please try again later (CODE: ${code})`,
  UPDATE_NOT_COMPLETED: 'Update could not be completed due to an error. Please try again later',
};

/** Offers an update of the app. Visible only if the phone's store has a newer version. */
@Component({
  selector: 'app-update-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IconComponent],
  template: `
    @if (isUpdateAvailable()) {
      <article class="raised">
        <app-icon [src]="mobilePhoneIcon" aria-hidden="true" />
        <p>
          @if (availableVersion()) {
            Version {{ availableVersion() }}
          }
          <strong>App Update Available</strong>
        </p>
        <app-button [field]="updateButtonConfig" [action]="performUpdateOrOpenStore" />
      </article>
    }
  `,
  styles: `
    /* Without an update the card is empty, and must not leave a gap between its neighbours. */
    :host {
      display: contents;
    }
    article {
      display: flex;
      align-items: center;
      gap: var(--app-space-3);
      padding: var(--app-space-3) var(--app-space-4);
    }
    app-icon {
      flex: none;
      width: 16px;
      height: 26px;
      color: var(--ion-color-primary);
    }
    p {
      flex: 1;
      margin: 0;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    strong {
      display: block;
      font: var(--app-type-label);
      font-weight: 600;
      color: var(--app-ink);
    }
    app-button {
      min-width: 88px;
    }
  `,
})
export class UpdateCardComponent {
  private readonly updates = inject(AppUpdateService);
  private readonly global = inject(GlobalService);
  private readonly utils = inject(UtilsService);

  protected readonly isUpdateAvailable = signal(false);
  protected readonly availableVersion = signal('');
  protected readonly mobilePhoneIcon = CommonIconsUrls.MOBILE_PHONE;
  protected readonly updateButtonConfig: ButtonConfig = {
    label: 'Update',
    fill: ButtonFill.OUTLINE,
    color: ThemeColor.PRIMARY,
    size: UiSize.SMALL,
    expand: ButtonExpand.BLOCK,
    fontWeight: FontWeight.BOLDER,
    cssStyles: { height: '32px', fontSize: '12px' },
  };

  constructor() {
    void this.readUpdateInfo();
  }

  protected readonly performUpdateOrOpenStore = async (): Promise<void> => {
    try {
      const info = await this.updates.getAppUpdateInfo();
      if (!this.updates.isUpdateAvailable(info)) {
        void this.global.presentToast(UPDATE_ERROR.UNEXPECTED, true);
      } else if (this.utils.isAndroid() && info.immediateUpdateAllowed) {
        const code = await this.updates.performImmediateUpdate();
        if (code !== UPDATE_OK) {
          const text = UPDATE_ERROR.UPDATE_NOT_COMPLETED_WITH_ERROR_CODE(code);
          void this.global.presentToast(text, true);
        }
      } else {
        await this.updates.openAppStore();
      }
    } catch {
      void this.global.presentToast(UPDATE_ERROR.UPDATE_NOT_COMPLETED, true);
    }
  };

  private async readUpdateInfo(): Promise<void> {
    const info = await this.updates.getAppUpdateInfo().catch(() => null);
    if (info) {
      this.availableVersion.set(this.updates.getAvailableAppVersion(info));
      this.isUpdateAvailable.set(this.updates.isUpdateAvailable(info));
    }
  }
}
