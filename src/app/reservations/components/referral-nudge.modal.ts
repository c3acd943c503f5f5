import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';
import { NavController } from '@ionic/angular/nav-controller';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import { AppShareService } from '../../core/device/app-share.service';
import type { ReferralPromptData } from '../reservation.model';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { IconComponent } from '../../ui/icon/icon.component';
import { OpensAtOnceDirective } from '../../ui/sheet/opens-at-once.directive';

/** Congratulates the member on a booking, and suggests inviting friends. */
@Component({
  selector: 'app-referral-nudge-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IconComponent, IonModal, OpensAtOnceDirective],
  template: `
    @if (isOpen()) {
      <ion-modal appOpensAtOnce [isOpen]="true" (didDismiss)="modalDissmiss.emit()">
        <ng-template>
          <section class="card">
            <button type="button" aria-label="Close" (click)="close()">
              <app-icon [src]="closeIcon" aria-hidden="true" />
            </button>
            <h2>Hurray! Congratulations on your booking!</h2>
            <h3>Invite your friends to Ovra and earn FREE credits</h3>
            <img [src]="gift" alt="" width="100" height="100" />
            <p>Let your friends discover the desks and meeting rooms of Ovra</p>
            <p class="more">More friends, more rewards!<br />No expiry!</p>
            <app-button [field]="button" (btnClick)="invite()" />
          </section>
        </ng-template>
      </ion-modal>
    }
  `,
  styles: `
    ion-modal {
      --width: calc(100% - 32px);
      --max-width: 420px;
      --height: auto;
      --max-height: calc(100% - 32px);
      --border-radius: var(--app-corner-read);
    }
    .card {
      position: relative;
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 12px;
      overflow: hidden auto;
      padding: var(--app-space-8) var(--app-space-4) var(--app-space-4);
      font: var(--app-type-body);
      text-align: center;
    }
    button {
      position: absolute;
      top: 0;
      right: 0;
      width: var(--app-touch);
      height: var(--app-touch);
      border: 0;
      background: none;
      font-size: 1.25rem;
      color: var(--app-ink-3);
    }
    p,
    h2,
    h3 {
      margin: 0;
      font: inherit;
    }
    h3 {
      font: var(--app-type-title);
      color: var(--ion-color-primary);
    }
    .more {
      font-weight: 600;
      color: var(--ion-color-primary);
    }
    app-button {
      width: 100%;
    }
  `,
})
export class ReferralNudgeModalComponent {
  readonly isOpen = input(false);
  readonly data = input<ReferralPromptData>();
  readonly modalDissmiss = output();

  private readonly modal = viewChild(OpensAtOnceDirective);
  private readonly pages = inject(NavController);
  private readonly sheet = inject(AppShareService);
  private readonly analytics = inject(AnalyticsService);

  protected readonly closeIcon = CommonIconsUrls.CLOSE_BUTTON;
  protected readonly gift = `${IMAGE_URL_BASE}app/referral/gift-hand-circle.png`;
  protected readonly button: ButtonConfig = {
    label: 'Invite Friends',
    size: 'large',
    expand: 'block',
    fill: 'solid',
  };

  protected close(): void {
    void this.modal()?.close();
  }

  protected invite(): void {
    const { referralCode, shareInfo } = this.data() ?? {};
    // The server may leave out the texts, although the type says that they are always there.
    const texts = (shareInfo as Partial<typeof shareInfo>)?.data;
    if (referralCode && texts) {
      void this.sheet.share({ title: texts.title, text: texts.message, url: texts.link });
      this.analytics.track('REFERRAL_INITIATED', { referralCode });
    } else {
      void this.pages.navigateForward('/account/referral');
    }
    this.close();
  }
}
