import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { answerOrNull } from '../../core/api/answer';
import { isExpiredSession, isGoodReply } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonExpand, FontWeight, IconSlot } from '../../core/constants/ui';
import { AppShareService } from '../../core/device/app-share.service';
import type { ReferralShareMessage } from '../../core/referral/referral.model';
import { ReferralService } from '../../core/referral/referral.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { ReferralCopyMessages, ReferralErrorMessages } from '../referral-messages';

/** Shows the member's referral code, which can be copied or shared. */
@Component({
  selector: 'app-referral-code-share-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IconComponent, UiFeedbackDirective],
  template: `
    <button type="button" appUiFeedback (click)="copy()">
      <strong>{{ referralCode() }}</strong>
      <app-icon [src]="copyIcon" aria-label="Copy" />
    </button>
    <app-button [field]="shareButton" (btnClick)="share()" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(8.5rem, 1fr));
      gap: var(--app-space-3);
    }
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--app-space-2);
      min-width: 0;
      min-height: var(--app-touch);
      padding: 0 var(--app-space-3);
      border: 1px dashed var(--ion-color-primary);
      border-radius: var(--app-corner-press);
      background: var(--app-wash-primary);
      font-size: 20px;
      color: var(--ion-color-primary);
    }
    strong {
      min-width: 0;
      font: var(--app-type-name);
      text-align: start;
      overflow-wrap: anywhere;
    }
    app-icon {
      flex: none;
    }
  `,
})
export class ReferralCodeShareCardComponent {
  readonly referralCode = input('');

  private readonly referrals = inject(ReferralService);
  private readonly global = inject(GlobalService);
  private readonly sheet = inject(AppShareService);
  private readonly analytics = inject(AnalyticsService);
  private message: ReferralShareMessage | null = null;

  protected readonly copyIcon = CommonIconsUrls.COPY;
  protected readonly shareButton = {
    label: 'Share Code',
    expand: ButtonExpand.BLOCK,
    fontWeight: FontWeight.BOLDER,
    iconPath: CommonIconsUrls.SHARE_PRIMARY,
    iconSlot: IconSlot.START,
  };

  protected async copy(): Promise<void> {
    const problem = ReferralErrorMessages.copyReferralCode;
    const text = await this.read(({ copyInfo }) => copyInfo?.data?.message, problem);
    if (!text) {
      return;
    }
    this.track();
    try {
      const { Clipboard } = await import('@capacitor/clipboard');
      await Clipboard.write({ string: text });
      void this.global.presentToast(ReferralCopyMessages.copyCouponCode);
    } catch {
      void this.global.presentToast(problem);
    }
  }

  protected async share(): Promise<void> {
    const problem = ReferralErrorMessages.shareReferralCode;
    const info = await this.read(({ shareInfo }) => shareInfo?.data, problem);
    if (!info) {
      return;
    }
    this.track();
    await this.sheet.share({ title: info.title, text: info.message, url: info.link });
  }

  /** Returns a part of the share message, which is loaded only once. After a failure, the next tap tries again. */
  private async read<Part>(
    partOf: (message: ReferralShareMessage) => Part,
    problem: string,
  ): Promise<Part | null> {
    if (!this.message) {
      const call = answerOrNull(this.referrals.getReferralShareMessage());
      const reply = await this.global.showWhile('Please wait...', call);
      if (isExpiredSession(reply)) {
        return null;
      }
      this.message = isGoodReply(reply) ? reply.data : null;
    }
    const part = this.message && partOf(this.message);
    if (!part) {
      void this.global.presentToast(problem);
    }
    return part;
  }

  private track(): void {
    this.analytics.track('REFERRAL_INITIATED', { referralCode: this.referralCode() });
  }
}
