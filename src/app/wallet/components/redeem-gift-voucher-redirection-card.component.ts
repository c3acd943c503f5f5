import { ChangeDetectionStrategy, Component, output } from '@angular/core';

import { IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';

@Component({
  selector: 'app-redeem-gift-voucher-redirection-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button type="button" class="raised" (click)="opened.emit()">
      <img [src]="picture" alt="" width="56" height="56" />
      <span>
        <strong>Have a gift voucher?</strong>
        Redeem to add credits to your wallet now!
        <b>Redeem Gift Voucher</b>
      </span>
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-3);
      width: 100%;
      padding: var(--app-space-4);
      font: var(--app-type-body);
      text-align: start;
      color: var(--app-ink-2);
    }
    img {
      flex: none;
      padding: var(--app-space-2);
      border-radius: 50%;
      background: var(--app-wash-primary);
    }
    strong,
    b {
      display: block;
    }
    strong {
      font: var(--app-type-name);
      color: var(--app-ink);
    }
    b {
      margin-top: var(--app-space-2);
      font-weight: 600;
      color: var(--ion-color-primary);
    }
  `,
})
export class RedeemGiftVoucherRedirectionCardComponent {
  readonly opened = output();

  protected readonly picture = `${IMAGE_URL_BASE}app/tavlo/subscription/gift-voucher/gift-open.png`;
}
