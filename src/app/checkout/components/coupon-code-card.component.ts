import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import type { CampaignPromoCoupon } from '../payment.model';
import { expiryTextOf, offerLineOf } from './coupon-texts';

@Component({
  selector: 'app-coupon-code-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let view = card();
    <div class="head">
      <code>{{ view.code.toUpperCase() }}</code>
      <button
        type="button"
        [disabled]="!view.isEligible"
        [attr.aria-label]="'Apply ' + view.code"
        (click)="applyCodeEvent.emit(view.code)"
      >
        Apply
      </button>
    </div>
    <strong>{{ view.description }}</strong>
    @if (view.offerLine) {
      <p>{{ view.offerLine }}</p>
    }
    @if (view.expiry) {
      <p class="expiry">{{ view.expiry }}</p>
    }
    @if (view.terms) {
      <p class="terms">{{ view.terms }}</p>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-1);
      padding: 12px var(--app-space-4);
      font: var(--app-type-small);
    }
    .head {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      margin-bottom: var(--app-space-1);
    }
    code {
      padding: 6px 12px;
      border: 1px dashed var(--ion-color-primary);
      border-radius: var(--app-corner-read);
      background: var(--app-wash-primary);
      font: 600 0.875rem/1.2 var(--app-font);
      color: var(--ion-color-primary);
    }
    button {
      min-height: var(--app-touch);
      padding: 0 0 0 16px;
      border: 0;
      background: none;
      font: 600 0.875rem/1.2 var(--app-font);
      color: var(--ion-color-primary);
    }
    :host:has(button:disabled) code,
    button:disabled {
      color: var(--app-ink-3);
    }
    :host:has(button:disabled) code {
      border-color: var(--app-line-control);
      background: none;
    }
    strong {
      font: var(--app-type-label);
    }
    p {
      margin: 0;
      white-space: pre-wrap;
      color: var(--app-ink-2);
    }
    .expiry {
      color: var(--app-ink-warning);
    }
    .terms {
      margin-top: var(--app-space-2);
      padding-top: var(--app-space-2);
      border-top: 1px dashed var(--app-line);
    }
  `,
  host: { class: 'raised' },
})
export class CouponCodeCardComponent {
  readonly config = input.required<CampaignPromoCoupon>();
  readonly applyCodeEvent = output<string>();

  protected readonly card = computed(() => {
    const { coupon, eligibility } = this.config();
    return {
      code: coupon.couponConfig.code,
      description: coupon.description,
      offerLine: offerLineOf(coupon),
      expiry: expiryTextOf(coupon.couponConfig.validTill, Date.now()),
      terms: eligibility.reason,
      isEligible: eligibility.eligible,
    };
  });
}
