import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { AccountTypeLabels } from '../../core/constants/product-labels';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { UserService } from '../../core/session/user.service';
import { IconComponent } from '../../ui/icon/icon.component';

export interface BookingAccountTogglerConfig {
  /** Whether the page is busy. Taps on the switch then do nothing. */
  showLoader: boolean;
  selectedAccount: ProductType | null;
}

const OPTIONS = [
  {
    name: ProductType.INDIVIDUAL,
    label: AccountTypeLabels.INDIVIDUAL,
    icon: CommonIconsUrls.INDIVIDUAL_USER_ICON,
  },
  {
    name: ProductType.CORPORATE,
    label: AccountTypeLabels.CORPORATE,
    icon: CommonIconsUrls.CORPORATE_USER_ICON,
  },
];

/** Switches between the member's own account and the team's, for a member who has both. */
@Component({
  selector: 'app-booking-account-toggler',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (selected(); as option) {
      <button
        type="button"
        role="switch"
        aria-label="Book from the corporate account"
        [attr.aria-checked]="option.name === corporate"
        [attr.aria-busy]="config().showLoader"
        (click)="toggle()"
      >
        <span><app-icon [src]="option.icon" aria-hidden="true" /></span>
      </button>
      <p role="status">
        Booking from <strong>{{ option.label }}</strong> Account
      </p>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      font: var(--app-type-small);
    }
    button {
      position: relative;
      width: 48px;
      height: var(--app-touch);
      padding: 0;
      border: 0;
      background: none;
    }
    button::before {
      content: '';
      position: absolute;
      inset: 14px 4px;
      border-radius: 8px;
      background: var(--app-wash-primary);
    }
    button span {
      position: absolute;
      top: 9px;
      left: 0;
      display: grid;
      place-items: center;
      width: 26px;
      height: 26px;
      border-radius: 50%;
      background: var(--app-card);
      box-shadow: var(--app-shadow-over);
      font-size: 16px;
      color: var(--ion-color-primary);
      transition: transform var(--app-quick);
    }
    button[aria-checked='true'] span {
      transform: translateX(22px);
    }
    button[aria-busy='true'] {
      opacity: 0.5;
    }
    p {
      margin: 0;
    }
    strong {
      font-weight: 600;
    }
  `,
})
export class BookingAccountTogglerComponent {
  readonly config = input.required<BookingAccountTogglerConfig>();
  readonly selectAccountCallback = output<ProductType>();

  protected readonly corporate = ProductType.CORPORATE;
  private readonly accounts = inject(UserService).activeAccounts;
  /** Undefined hides the switch: the member has only one account, or the selected one is not known yet. */
  protected readonly selected = computed(() =>
    OPTIONS.every(({ name }) => this.accounts().includes(name))
      ? OPTIONS.find(({ name }) => name === this.config().selectedAccount)
      : undefined,
  );

  /** Only asks for the other account. The page switches to it, and then passes a new `config`. */
  protected toggle(): void {
    const other = OPTIONS.find(({ name }) => name !== this.selected()?.name);
    if (other && !this.config().showLoader) {
      this.selectAccountCallback.emit(other.name);
    }
  }
}
