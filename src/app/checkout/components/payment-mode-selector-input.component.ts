import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { UiSize } from '../../core/constants/ui';
import { AccountBalanceTagComponent } from '../../ui/balance-tag/account-balance-tag.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { PaymentMode } from '../payment.model';

export interface PaymentModeCardConfig {
  heading: string;
  description?: string;
  additionalInfo?: { texts?: string[] };
}

export interface PaymentModeSelectorConfig {
  walletConfig: { isBalanceSufficient?: boolean };
  /** In the order of the cards; null for a way that is not on offer. */
  paymentModes: Partial<Record<PaymentMode, PaymentModeCardConfig | null>>;
}

/** One card for each way to pay; the page around it keeps the choice. */
@Component({
  selector: 'app-payment-mode-selector-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountBalanceTagComponent, IconComponent],
  templateUrl: './payment-mode-selector-input.component.html',
  styleUrl: './payment-mode-selector-input.component.css',
  host: { role: 'radiogroup', 'aria-label': 'How to pay' },
})
export class PaymentModeSelectorInputComponent {
  readonly config = input.required<PaymentModeSelectorConfig>();
  readonly value = input<PaymentMode>();
  readonly valueChange = output<PaymentMode>();

  protected readonly icons = CommonIconsUrls;
  protected readonly small = UiSize.SMALL;
  protected readonly isSufficient = computed(() => this.config().walletConfig.isBalanceSufficient);
  protected readonly cards = computed(() =>
    Object.entries(this.config().paymentModes).flatMap(([mode, card]) =>
      card
        ? [{ ...card, mode: mode as PaymentMode, isWallet: mode === PaymentMode.DOVUZEVAVE }]
        : [],
    ),
  );
}
