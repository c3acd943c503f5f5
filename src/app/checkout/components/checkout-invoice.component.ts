import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';

import { UiSize } from '../../core/constants/ui';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import type { BillingInvoice } from '../payment-parser';
import { InvoiceLineComponent } from './invoice-line.component';

export interface CheckoutInvoiceConfig extends BillingInvoice {
  /** The first line, in credits: the price of a booking, or the credits that the member buys. */
  cartLineItem?: { label: string; credits?: number };
}

/** A cart's bill in rupees. */
@Component({
  selector: 'app-checkout-invoice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CreditsLabelComponent, InvoiceLineComponent],
  template: `
    @if (shown(); as bill) {
      <h2>{{ bill.title }}</h2>
      @if (bill.cartLineItem; as item) {
        <div class="item">
          {{ item.label }} <app-credits-label [credits]="item.credits" [size]="small" />
        </div>
      }
      @for (line of bill.invoice.lineItems; track line.label) {
        <app-invoice-line [line]="line" />
      }
      @for (line of bill.invoice.taxes; track line.label) {
        <app-invoice-line [line]="line" />
      }
      <app-invoice-line class="total" [line]="bill.invoice.total" />
    }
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
      font: var(--app-type-name);
    }
    .item {
      display: flex;
      align-items: center;
      justify-content: space-between;
      font: var(--app-type-body);
    }
    .total {
      padding-top: 12px;
      border-top: 1px solid var(--app-line);
      font-weight: 600;
    }
  `,
  host: { class: 'raised' },
})
export class CheckoutInvoiceComponent {
  readonly config = input<CheckoutInvoiceConfig | null>();

  protected readonly small = UiSize.SMALL;
  /** The last bill stays on the screen while `config` is empty. */
  protected readonly shown = linkedSignal<
    CheckoutInvoiceConfig | null | undefined,
    CheckoutInvoiceConfig | null
  >({
    source: this.config,
    computation: (config, previous) => config ?? previous?.value ?? null,
  });
}
