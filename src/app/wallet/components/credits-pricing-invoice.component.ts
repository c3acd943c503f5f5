import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import { IconComponent } from '../../ui/icon/icon.component';
import type { CreditsCart } from '../recharge-cart';

/** Shows the price of the chosen credits, or grey bars until it is known. */
@Component({
  selector: 'app-credits-pricing-invoice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CreditsLabelComponent, IconComponent],
  template: `
    @if (cart(); as cart) {
      <div>
        <span>Credits you get</span>
        <app-credits-label [credits]="cart.credits" />
      </div>
      <div>
        <span>
          <strong>Amount</strong>
          (in ₹)
        </span>
        <span class="amount">
          @if (cart.grossAmount > cart.netAmount) {
            <s>{{ rupees(cart.grossAmount) }}</s>
          }
          @if (cart.couponCode) {
            <small>
              <app-icon [src]="icons.OFFER_ICON" aria-hidden="true" />
              Offer Price
            </small>
          }
          <strong>{{ rupees(cart.netAmount) }}</strong>
          + gst
        </span>
      </div>
    } @else {
      <div class="skeleton" aria-busy="true" aria-label="Loading the price">
        <i style="width: 45%"></i>
        <i style="width: 20%"></i>
      </div>
      <div class="skeleton">
        <i style="width: 45%"></i>
        <i style="width: 20%"></i>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-2);
      margin-bottom: var(--app-space-3);
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      min-height: 24px;
    }
    span {
      flex: none;
    }
    .amount {
      flex: 1;
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: end;
      gap: var(--app-space-1) var(--app-space-2);
      font-variant-numeric: tabular-nums;
    }
    strong {
      font-weight: 600;
      color: var(--app-ink);
    }
    small {
      display: flex;
      align-items: center;
      gap: var(--app-space-1);
      padding: 2px var(--app-space-2);
      border-radius: var(--app-corner-read);
      background: var(--app-wash-success);
      font: 600 0.6875rem/1.4 var(--app-font);
      color: var(--app-ink-success);
    }
  `,
})
export class CreditsPricingInvoiceComponent {
  readonly cart = input<CreditsCart | null>(null);

  private readonly global = inject(GlobalService);
  protected readonly icons = CommonIconsUrls;

  protected rupees(amount: number): string {
    return this.global.getCurrency(amount, '1.2-2');
  }
}
