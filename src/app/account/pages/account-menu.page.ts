import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { combineLatest, filter, map, switchMap } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whenShown } from '../../core/api/when-shown';
import { UtilsService } from '../../core/common/utils.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { AvatarShape, FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { UserDetailService } from '../../core/profile/user-detail.service';
import { UserService } from '../../core/session/user.service';
import { AvatarComponent } from '../../ui/avatar/avatar.component';
import { ownAvatar } from '../../ui/avatar/own-avatar';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';
import { getAccountMenuDetail } from '../account-menu';
import { EmailInfoMessages } from '../account-messages';
import { MenuCategoryComponent } from '../components/menu-category.component';
import { UpdateCardComponent } from '../components/update-card.component';
import { PageComponent } from '../../ui/page/page.component';

/** The account menu: leads to the member's profile, wallet, guests, preferences and more. */
@Component({
  selector: 'app-account-menu-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AvatarComponent,
    IconComponent,
    LinkWithIconComponent,
    MenuCategoryComponent,
    PageComponent,
    UpdateCardComponent,
  ],
  templateUrl: './account-menu.page.html',
  styleUrl: './account-menu.page.css',
})
export default class AccountMenuPage {
  private readonly users = inject(UserService);
  private readonly userDetails = inject(UserDetailService);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);
  private readonly isIos = inject(UtilsService).isIos();
  private readonly page = viewChild.required(PageComponent);

  /** Emits again when the account changes, but not during a sign-out, because the page is still visible then. */
  private readonly accounts = combineLatest([
    this.users.getDefaultAccount(),
    this.users.getActiveAccounts(),
    this.users.getUser(),
  ]).pipe(filter(([, , user]) => user !== null));

  protected readonly activeAccountInfo = toSignal(
    this.accounts.pipe(
      switchMap(() => this.userDetails.getActiveAccountInfo()),
      map(({ activeAccountInfo }) => activeAccountInfo),
    ),
  );
  protected readonly accountMenuList = toSignal(
    this.accounts.pipe(
      map(([account, activeAccounts]) => getAccountMenuDetail(account, activeAccounts, this.isIos)),
    ),
  );
  protected readonly isPendingEmail = signal(false);
  /** Keeps the last member during a sign-out, because the page is still visible then. */
  protected readonly user = toSignal(this.users.getUser().pipe(filter((user) => user !== null)));
  protected readonly avatarConfig = ownAvatar({ shape: AvatarShape.CIRCLE, size: UiSize.SMALL });

  protected readonly pendingEmailInfoText = EmailInfoMessages.updateEmail;
  protected readonly warningIcon = CommonIconsUrls.WARNING_CIRCLE;
  protected readonly profileLinkConfig: LinkWithIconConfig = {
    config: {
      showEllipsis: true,
      fontWeight: FontWeight.BOLD,
      size: UiSize.DEFAULT,
      color: ThemeColor.PRIMARY,
    },
    data: { text: 'View profile' },
  };

  constructor() {
    whenShown(
      () => this.users.user()?._id,
      () => {
        void this.askForPendingEmail();
      },
      { reloadsOnReturn: () => true },
    );
  }

  ionViewWillEnter(): void {
    this.page().scrollToTop();
  }

  private async askForPendingEmail(): Promise<void> {
    this.isPendingEmail.set(await this.userDetails.checkIfPendingEmailPresent());
  }

  protected navigateToEditProfilePage(): void {
    this.analytics.track('MENU_CLICKED', { type: this.profileLinkConfig.data.text });
    void this.pages.navigateForward('/account/user-profile/edit-profile');
  }
}
