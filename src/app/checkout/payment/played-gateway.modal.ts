import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { UtilsService } from '../../core/common/utils.service';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import type { GatewayCheckoutOptions } from './payment-gateway.model';

const Outcome = { PAID: 'paid', FAILED: 'failed' } as const;
type Outcome = (typeof Outcome)[keyof typeof Outcome];

/** Plays the gateway's sheet in a browser: it can take the money, fail, and be cancelled. */
@Component({
  selector: 'app-played-gateway-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent],
  template: `
    <h2>{{ options().name }}</h2>
    <p>Played payment for {{ options().prefill.name }}</p>
    <p class="amount">{{ amount() }}</p>
    <app-button [field]="payButton" (btnClick)="close(outcomes.PAID)" />
    <app-button [field]="failButton" (btnClick)="close(outcomes.FAILED)" />
    <app-button [field]="cancelButton" (btnClick)="close()" />
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-direction: column;
      gap: var(--app-space-3);
      padding: var(--app-space-6) var(--app-space-4)
        calc(var(--app-space-4) + var(--ion-safe-area-bottom, 0px));
      contain: none;
      text-align: center;
    }
    h2,
    p {
      margin: 0;
    }
    h2 {
      font: var(--app-type-section);
    }
    .amount {
      font: var(--app-type-title);
    }
  `,
})
export class PlayedGatewayModalComponent {
  readonly options = input.required<GatewayCheckoutOptions>();

  private readonly utils = inject(UtilsService);
  protected readonly outcomes = Outcome;
  protected readonly payButton: ButtonConfig = { label: 'Pay', expand: 'block' };
  protected readonly failButton: ButtonConfig = {
    label: 'Let it fail',
    expand: 'block',
    fill: 'outline',
  };
  protected readonly cancelButton: ButtonConfig = {
    label: 'Cancel',
    expand: 'block',
    fill: 'clear',
  };

  /** The gateway counts in paise. */
  protected amount(): string {
    return new Intl.NumberFormat('en-IN', { style: 'currency', currency: 'INR' }).format(
      this.options().amount / 100,
    );
  }

  protected close(outcome?: Outcome): void {
    void this.utils.closeModalDialog(outcome);
  }
}
