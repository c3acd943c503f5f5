import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import type { CreditsCart } from '../recharge-cart';
import { CreditsPricingInvoiceComponent } from './credits-pricing-invoice.component';

/** Shows the price of the chosen credits, and the button that leads to the payment. */
@Component({
  selector: 'app-recharge-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, CreditsPricingInvoiceComponent],
  template: `
    <app-credits-pricing-invoice [cart]="cart()" />
    <app-button [field]="payButton()" (btnClick)="pay.emit()" />
  `,
})
export class RechargeFooterComponent {
  readonly cart = input<CreditsCart | null>(null);
  readonly pay = output();

  protected readonly payButton = computed(() =>
    getFooterButtonConfig({ label: 'Proceed to Payment', showLoader: !this.cart() }),
  );
}
