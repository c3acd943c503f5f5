import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { ThemeColorCodes } from '../../core/constants/ui';
import { AuthService } from '../../core/session/auth.service';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { ProfileErrorMessages } from '../account-messages';
import type { AccountMenuItem } from '../account-menu';

@Component({
  selector: 'app-menu-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, UiFeedbackDirective],
  template: `
    @let entry = config();
    <button type="button" appUiFeedback [feedbackColor]="grey" (click)="handleMenuOptionClick()">
      <app-icon [src]="entry.icon" aria-hidden="true" />
      {{ entry.label }}
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-3);
      width: 100%;
      min-height: 48px;
      padding: var(--app-space-2) var(--app-space-4);
      border: 0;
      background: none;
      font: var(--app-type-label);
      text-align: start;
      color: var(--app-ink);
    }
    app-icon {
      flex: none;
      font-size: 1.25rem;
      color: var(--app-ink-2);
    }
  `,
})
export class MenuItemComponent {
  readonly config = input.required<AccountMenuItem>();

  private readonly analytics = inject(AnalyticsService);
  private readonly auth = inject(AuthService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);

  protected readonly grey = ThemeColorCodes.GREY;

  protected handleMenuOptionClick(): void {
    const { label, url } = this.config();
    this.analytics.track('MENU_CLICKED', { type: label });
    void (url ? this.pages.navigateForward(url) : this.logOut());
  }

  private logOut(): Promise<void> {
    return this.saver.save(this.auth.logout(), {
      saved: () => undefined,
      refused: (reply) => {
        // Without a reply the call has failed, and `logout()` has already shown a message.
        if (reply) {
          void this.global.presentToast(ProfileErrorMessages.logoutFailure, true);
        }
      },
    });
  }
}
