import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, startWith, switchMap } from 'rxjs';

import { pageEvent } from '../../core/api/try-again';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { UiSize } from '../../core/constants/ui';
import { WalletService } from '../../core/wallet/wallet.service';
import { CreditsLabelComponent } from '../credits-label/credits-label.component';
import { IconComponent } from '../icon/icon.component';

/** Shows a balance in credits, or nothing while it is unknown. */
@Component({
  selector: 'app-account-balance-tag',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CreditsLabelComponent, IconComponent],
  template: `
    @if (isKnown()) {
      <span class="tag" [class.small]="isSmall()">
        <app-icon [src]="icon" aria-label="Balance" />
        <app-credits-label
          [credits]="credits()"
          [iconClassName]="'font-size-' + fontSize()"
          [valueClassName]="labelClasses()"
          [unitClassName]="labelClasses() + ' margin-4-left'"
        />
      </span>
    }
  `,
  styles: `
    .tag {
      display: inline-flex;
      align-items: center;
      gap: 10px;
      padding: 8px 10px;
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-read);
      background: var(--app-card);
    }
    .tag > app-icon {
      font-size: 1rem;
    }
    .small {
      gap: 4px;
      padding: 4px 6px;
    }
    .small > app-icon {
      font-size: 0.75rem;
    }
  `,
})
export class AccountBalanceTagComponent {
  readonly size = input<UiSize>(UiSize.DEFAULT);
  /** The balance to show. When absent, the member's balance is loaded. */
  readonly balance = input<number>();

  private readonly wallets = inject(WalletService);
  /** Loaded again each time the page is shown, because the balance may have changed on another page. */
  private readonly latest$ = pageEvent('ionViewWillEnter').pipe(
    startWith(null),
    switchMap(() => this.wallets.getWallet()),
  );
  private readonly wallet = toSignal(
    toObservable(this.balance).pipe(
      switchMap((balance) => (balance === undefined ? this.latest$ : EMPTY)),
    ),
  );
  protected readonly icon = CommonIconsUrls.ACCOUNT_BALANCE_WALLET_ICON;
  readonly credits = computed(() => this.balance() ?? this.wallet()?.credits ?? -1);
  /** Whether the balance is known. 0 is a balance, too. */
  readonly isKnown = computed(() => this.credits() >= 0);
  protected readonly isSmall = computed(() => this.size() === UiSize.SMALL);
  protected readonly fontSize = computed(() => (this.isSmall() ? 10 : 12));
  protected readonly labelClasses = computed(
    () => `font-size-${this.fontSize()} line-height-10 font-weight-bold`,
  );
}
