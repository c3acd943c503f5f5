import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  signal,
} from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { UiSize } from '../../core/constants/ui';
import { formatDate } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import type { Wallet } from '../../core/wallet/wallet.service';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import { IconComponent } from '../../ui/icon/icon.component';

/** Shows the credits in the wallet, and warns when they run low or expire soon. */
@Component({
  selector: 'app-account-balance',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CreditsLabelComponent, IconComponent],
  templateUrl: './account-balance.component.html',
  styleUrl: './account-balance.component.css',
  host: { class: 'raised' },
})
export class AccountBalanceComponent {
  readonly config = input.required<Wallet>();

  /** Keeps earlier values that the server leaves out, except `expiryDate`: without it the credits do not expire. */
  protected readonly wallet = linkedSignal<Wallet, Wallet>({
    source: this.config,
    computation: (config, before) => ({
      ...before?.value,
      ...config,
      expiryDate: config.expiryDate,
    }),
  });

  protected readonly icons = CommonIconsUrls;
  protected readonly large = UiSize.LARGE;
  protected readonly expiryDate = computed(() => {
    const { expiryDate } = this.wallet();
    return expiryDate ? formatDate(workspaceTime(expiryDate), 'Do MMM YYYY') : '';
  });
  protected readonly isExpanded = signal(false);

  protected onCreditsExpiryAlertClick(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
