import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import { DovuZevaveTypes } from '../../checkout/payment.model';

export interface BookingAccountBalanceInfoConfig {
  walletType?: DovuZevaveTypes;
  balance?: number;
  isBalanceSufficient?: boolean;
}

const TEXTS = {
  INDIVIDUAL: {
    sufficient: 'Your balance is sufficient to make the booking.',
    short: 'Your balance is insufficient to make the booking. Please add credits in the next step.',
  },
  CORPORATE: {
    sufficient:
      "You don't have to pay anything. The required credits will be deducted from your Corporate's account.",
    short:
      'Your corporate account does not have sufficient balance to complete this booking. Please contact your admin.',
  },
} as const;

/** Says whether the wallet has enough credits for a booking. */
@Component({
  selector: 'app-booking-account-balance-info',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (text(); as text) {
      @if (config().walletType === individual) {
        <p class="balance">
          <app-icon [src]="icons.WALLET_ICON" aria-hidden="true" />
          <span>Available Balance</span>
          <strong>{{ (config().balance ?? 0).toLocaleString('en-US') }} credits</strong>
        </p>
      }
      <p [class.short]="!config().isBalanceSufficient">
        <app-icon
          [src]="config().isBalanceSufficient ? icons.TICK_ICON : icons.WARNING_CIRCLE"
          aria-hidden="true"
        />
        {{ text }}
      </p>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-3);
    }
    p {
      display: flex;
      gap: var(--app-space-2);
      margin: 0;
      padding: 12px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-success);
      font: var(--app-type-small);
      color: var(--app-ink-success);
    }
    .short {
      background: var(--app-wash-warning);
      color: var(--app-ink-warning);
    }
    .balance {
      background: var(--app-card);
      font: var(--app-type-label);
      color: var(--app-ink);
    }
    .balance strong {
      margin-left: auto;
      font-weight: 600;
    }
    app-icon {
      flex: none;
      font-size: 1rem;
    }
  `,
})
export class BookingAccountBalanceInfoComponent {
  readonly config = input.required<BookingAccountBalanceInfoConfig>();

  protected readonly icons = CommonIconsUrls;
  protected readonly individual = DovuZevaveTypes.INDIVIDUAL;
  protected readonly text = computed(() => {
    const { walletType, isBalanceSufficient } = this.config();
    return walletType && TEXTS[walletType][isBalanceSufficient ? 'sufficient' : 'short'];
  });
}
