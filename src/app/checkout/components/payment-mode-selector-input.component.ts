import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { UiSize } from '../../core/constants/ui';
import { AccountBalanceTagComponent } from '../../ui/balance-tag/account-balance-tag.component';
import { IconComponent } from '../../ui/icon/icon.component';
import type { PaymentConfig } from '../payment-summary.model';
import { PaymentMode } from '../payment.model';

export interface PaymentModeCardConfig {
  paymentMode: PaymentMode;
  heading: string;
  description?: string;
  additionalInfo?: { texts?: string[] };
}

export interface PaymentModeSelectorConfig {
  walletConfig: Pick<PaymentConfig['config'], 'isBalanceSufficient' | 'addInfo'>;
  /** The cards appear in this order. */
  paymentModes: readonly PaymentModeCardConfig[];
}

/** Shows a card for each way to pay. The page around it keeps the choice. */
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
    this.config().paymentModes.map((card) => ({
      ...card,
      isWallet: card.paymentMode === PaymentMode.DOVUZEVAVE,
    })),
  );
}
