import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { ProductType } from '../../core/constants/product-type';
import type { ButtonFill } from '../../core/constants/ui';
import {
  type AccountSwitchSection,
  type AccountType,
  UserDetailService,
} from '../../core/profile/user-detail.service';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { UserService } from '../../core/session/user.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { ButtonRowComponent } from '../../ui/button/button-row.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { PageComponent } from '../../ui/page/page.component';
import { ProfileErrorMessages } from '../account-messages';
import { SwitchAccountStaticTemplateComponent } from '../components/switch-account-static-template.component';

interface SwitchAccountAction {
  config: ButtonConfig;
  handler: () => Promise<unknown>;
}

const action = (
  label: string,
  handler: () => Promise<unknown>,
  fill?: ButtonFill,
): SwitchAccountAction => ({
  config: getFooterButtonConfig({ label, ...(fill && { fill }) }),
  handler,
});

/** Explains one type of account, and lets the member switch to it or activate it. */
@Component({
  selector: 'app-switch-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ButtonRowComponent,
    PageComponent,
    SwitchAccountStaticTemplateComponent,
  ],
  template: `
    <app-page class="white" [heading]="heading">
      <app-switch-account-static-template
        [config]="{ isLoading: request.isLoading(), contentData: contentData() }"
      />
      @if (!request.isLoading()) {
        <app-button-row footer>
          @for (button of buttons(); track button.config.label) {
            <app-button [field]="button.config" [action]="button.handler" />
          }
        </app-button-row>
      }
    </app-page>
  `,
})
export default class SwitchAccountPage {
  private readonly profile = inject(UserProfileService);
  private readonly users = inject(UserService);
  private readonly saver = inject(SaveService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  private readonly account = inject(ActivatedRoute).snapshot.data['account'] as AccountType;

  protected readonly heading =
    this.account === ProductType.CORPORATE ? 'Welcome to Team Tavlo Pass' : 'Welcome to Tavlo Pass';
  private readonly isSwitching = inject(ScreenBlockService).isBlocked;
  protected readonly request = new LatestRequest();
  protected readonly contentData = signal<readonly AccountSwitchSection[]>([]);
  private readonly actions = this.createActions();
  /** While the account is being switched, all buttons show a spinner, even "Back": the member has to wait. */
  protected readonly buttons = computed(() =>
    this.actions.map(({ config, handler }) => ({
      config: { ...config, showLoader: this.isSwitching() },
      handler,
    })),
  );

  constructor() {
    this.request.send(inject(UserDetailService).getAccountSwitchInfo(this.account), {
      next: ({ data }) => {
        this.contentData.set(data?.content ?? []);
      },
      error: () => {
        void this.global.presentToast('Something went wrong');
        this.leave();
      },
    });
  }

  private createActions(): SwitchAccountAction[] {
    const activeAccounts = this.users.activeAccounts();
    const isActive = activeAccounts.includes(this.account);
    if (this.account === ProductType.CORPORATE && !isActive) {
      return [
        action('Refer Company', () => this.open('/team-tavlo/refer-company'), 'outline'),
        action('Activate Now', () => this.open('/team-tavlo/activate/code')),
      ];
    }
    return [
      action('Back', () => this.pages.pop(), 'outline'),
      action(isActive ? 'Continue' : 'Explore', () => this.switchAccount()),
    ];
  }

  private open(path: string): Promise<boolean> {
    return this.pages.navigateForward(path);
  }

  private switchAccount(): Promise<void> {
    return this.saver.save(this.profile.updateDefaultAccount(this.account), {
      saved: () => {
        this.analytics.track('ACCOUNT_TOGGLED', { accountUpdatedTo: this.account });
        return this.pages.navigateRoot('/tabs/feed');
      },
      refused: () => this.global.presentToast(ProfileErrorMessages.updateDefaultAccount),
    });
  }
}
