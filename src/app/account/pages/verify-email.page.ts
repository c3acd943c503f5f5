import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';

import { VerifyEmailPageType } from '../verify-email-page-type';
import { dataOf, Refusal } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce, returnTo } from '../../core/navigation/leave-once';
import { resendCountdown } from '../../core/time/resend-countdown';
import { AppLimits } from '../../core/constants/app-limits';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import {
  type EmailVerificationInfo,
  UserDetailService,
} from '../../core/profile/user-detail.service';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { PageComponent } from '../../ui/page/page.component';
import { emailResendErrorText, ProfileErrorMessages } from '../account-messages';

const TITLES: Record<string, string> = {
  [VerifyEmailPageType.VERIFY_NEW_EMAIL_PAGE]: 'Update your Tavlo Pass Email',
  [VerifyEmailPageType.VERIFY_PENDING_EMAIL_PAGE]: 'Verify your Email for Tavlo Pass',
};

/** Sends a verification link to the member's unverified e-mail address each time the page is opened. */
@Component({
  selector: 'app-verify-email',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, PageComponent],
  templateUrl: './verify-email.page.html',
  styleUrl: './verify-email.page.css',
})
export default class VerifyEmailPage {
  private readonly userDetails = inject(UserDetailService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  private readonly destroyRef = inject(DestroyRef);

  private readonly pageType = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(
      map((query) => query.get('pageType') || VerifyEmailPageType.VERIFY_PENDING_EMAIL_PAGE),
    ),
    { initialValue: '' },
  );
  protected readonly heading = computed(() => TITLES[this.pageType()]);
  protected readonly canEdit = computed(
    () => this.pageType() === VerifyEmailPageType.VERIFY_NEW_EMAIL_PAGE,
  );
  /** Null until the first link has been sent. */
  protected readonly sent = signal<EmailVerificationInfo | null>(null);
  /** Whether sending the link failed while another page was on top. If so, this page closes when it is shown again. */
  private hasFailed = false;
  protected readonly activationTime = signal<number>(AppLimits.RESEND_OTP_TIMING);

  private readonly baseButton = inject(FormfieldsService).getBtnConfig();
  protected readonly editButton: ButtonConfig = {
    label: 'Edit email id',
    fill: 'clear',
    size: 'small',
    iconPath: CommonIconsUrls.EDIT_PRIMARY,
    iconSlot: 'start',
  };
  protected readonly backButton: ButtonConfig = {
    ...this.baseButton,
    label: 'Back to profile',
    fill: 'outline',
    size: 'large',
    expand: 'block',
  };
  protected readonly resendButton: ButtonConfig = {
    ...this.baseButton,
    label: 'Resend Link',
    fill: 'clear',
    expand: 'block',
  };

  constructor() {
    dataOf(this.userDetails.sendEmailVerificationLink())
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: (info) => {
          this.sent.set(info);
          this.startTimer();
        },
        error: (failure: unknown) => {
          const reason = failure instanceof Refusal && failure.message;
          void this.global.presentToast(reason || ProfileErrorMessages.verifyEmailError, true);
          this.hasFailed = !this.leave();
        },
      });
  }

  ionViewDidEnter(): void {
    if (this.hasFailed) {
      this.leave();
    }
  }

  // These two methods replace this page: otherwise the member could return to it and see an old address.
  protected editEmail(): void {
    void returnTo(this.pages, '/account/user-profile/update-email');
  }

  protected backToProfile(): void {
    void returnTo(this.pages, '/account/user-profile/edit-profile');
  }

  protected readonly onResendEmailLinkClick = (): Promise<void> =>
    this.saver.save(this.userDetails.sendEmailVerificationLink(), {
      saved: () => {
        this.startTimer();
      },
      refused: (reply) => {
        const text = emailResendErrorText(reply?.errors?.[0]?.errorCode);
        void this.global.presentToast(text, true);
      },
    });

  private startTimer(): void {
    resendCountdown()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((seconds) => {
        this.activationTime.set(seconds);
      });
  }
}
