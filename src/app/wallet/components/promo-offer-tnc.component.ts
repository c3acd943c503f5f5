import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';

@Component({
  selector: 'app-promo-offer-tnc',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <app-icon [src]="icon" aria-hidden="true" />
    <p>
      <strong>You are eligible for limited period offer!</strong>
      Apply coupon available at checkout
    </p>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--app-space-2);
      padding: var(--app-space-3);
      border-radius: var(--app-corner-read);
      background: var(--app-wash-success);
      font: var(--app-type-small);
      color: var(--app-ink-success);
    }
    app-icon {
      flex: none;
      font-size: 1.25rem;
    }
    p {
      margin: 0;
    }
    strong {
      display: block;
      font-weight: 600;
    }
  `,
})
export class PromoOfferTncComponent {
  protected readonly icon = CommonIconsUrls.OFFER_TAG_GREEN;
}
