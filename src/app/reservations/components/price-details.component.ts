import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { UiSize } from '../../core/constants/ui';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import type { BookingPrice } from '../booking/booking-flow';

export interface PriceDetailsConfig {
  unit: { label: string; price?: number; rackPrice?: number };
  /** The numbers by which the price of a unit is multiplied, for example days and members. */
  factors: readonly { label: string; value: number }[];
  /** How the total is calculated, in words. */
  formula: string;
  total: BookingPrice;
}

/** Shows how the price of a booking is calculated. The content of the element appears below the total. */
@Component({
  selector: 'app-price-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CreditsLabelComponent],
  template: `
    @let price = config();
    <h2>Price Details</h2>
    <dl>
      <dt>{{ price.unit.label }}</dt>
      <dd>
        <app-credits-label [credits]="price.unit.price" />
        @if ((price.unit.rackPrice ?? 0) > (price.unit.price ?? 0)) {
          <app-credits-label
            [credits]="price.unit.rackPrice"
            [size]="small"
            [strikethrough]="true"
          />
        }
      </dd>
      @for (factor of price.factors; track factor.label) {
        <dt>{{ factor.label }}</dt>
        <dd>{{ factor.value }}</dd>
      }
    </dl>
    <dl class="total">
      <dt>
        Required for this booking
        <small>{{ price.formula }}</small>
      </dt>
      <dd>
        <app-credits-label [credits]="price.total.netAmount" />
        @if (price.total.discount) {
          <app-credits-label
            [credits]="price.total.sellingAmount"
            [size]="small"
            [strikethrough]="true"
          />
        }
        <ng-content />
      </dd>
    </dl>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 12px;
      padding: var(--app-space-4);
    }
    h2 {
      margin: 0;
      font: var(--app-type-section);
      color: var(--ion-color-secondary);
    }
    dl {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: var(--app-space-2);
      margin: 0;
      font: var(--app-type-body);
    }
    dt {
      color: var(--app-ink-2);
    }
    dd {
      display: flex;
      flex-direction: column;
      align-items: flex-end;
      gap: 4px;
      margin: 0;
      font-weight: 500;
    }
    .total {
      padding-top: 12px;
      border-top: 1px solid var(--app-line);
    }
    .total dt {
      font-weight: 600;
      color: var(--app-ink);
    }
    small {
      display: block;
      max-width: 160px;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
  host: { class: 'raised' },
})
export class PriceDetailsComponent {
  readonly config = input.required<PriceDetailsConfig>();

  protected readonly small = UiSize.SMALL;
}
