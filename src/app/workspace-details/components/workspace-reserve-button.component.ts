import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonComponent } from '../../ui/button/button.component';
import { CreditsInfoCtaComponent } from '../../ui/credits-explanation/credits-info-cta.component';
import { formatCredits } from '../../ui/credits-label/credits-label.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';

/** Prices in credits. */
export interface WorkspaceReserveButtonConfig {
  isFreeTrialAvailable?: boolean;
  /** When missing or 0, the price is shown as free. */
  credits?: number;
  /** Shown struck through when it is higher than `credits`. */
  rackCredits?: number;
  offerTag?: string;
  buttonLabel: string;
  pricingLabel: string;
  showLoader: boolean;
  disabled?: boolean;
}

function parseReservePrice({
  isFreeTrialAvailable,
  credits,
  rackCredits = 0,
  offerTag,
}: WorkspaceReserveButtonConfig) {
  const price = formatCredits(credits);
  const rackPrice =
    credits !== undefined && rackCredits > credits ? formatCredits(rackCredits) : '';
  const isFree = !credits;
  return isFreeTrialAvailable
    ? { price, isFree, formerPrice: rackPrice || price, offerTag: 'Free Trial' }
    : { price, isFree, formerPrice: rackPrice, offerTag: isFree ? '100% Off' : offerTag };
}

/** Shows a price and the button to continue, at the bottom of a page. */
@Component({
  selector: 'app-workspace-reserve-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, CreditsInfoCtaComponent, IconComponent],
  template: `
    @let view = price();
    <div class="price">
      <small>{{ config().pricingLabel }}</small>
      @if (view.formerPrice) {
        <span class="former">
          <app-icon [src]="icons.BOLT_CIRCLE" aria-hidden="true" />
          <s>{{ view.formerPrice }} credits</s>
          @if (view.offerTag) {
            <span class="offer">
              <app-icon [src]="icons.OFFER_ICON" aria-hidden="true" />{{ view.offerTag }}
            </span>
          }
        </span>
      }
      @if (config().isFreeTrialAvailable) {
        <strong>FREE</strong>
      } @else {
        <span class="now">
          <app-icon [src]="icons.BOLT_CIRCLE" aria-hidden="true" />
          <strong>{{ view.price }} credits{{ view.isFree ? ' - FREE' : '' }}</strong>
          <app-credits-info-cta>
            <app-icon [src]="icons.INFO_OUTLINED" aria-hidden="true" />
          </app-credits-info-cta>
        </span>
      }
    </div>
    <app-button [field]="button()" [action]="action()" (btnClick)="primaryCallback.emit()" />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 12px;
    }
    .price {
      flex: 999 0 min-content;
      display: flex;
      flex-direction: column;
      gap: 2px;
      font: var(--app-type-small);
      white-space: nowrap;
    }
    small {
      font: inherit;
      color: var(--app-ink-2);
    }
    .former {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 2px 4px;
      color: var(--app-ink-3);
    }
    .former > app-icon {
      flex: none;
      font-size: 0.875rem;
    }
    .offer {
      min-width: 0;
      padding: 3px 4px;
      overflow: hidden;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-success);
      font: var(--app-type-tag);
      text-overflow: ellipsis;
      color: var(--app-ink-success);
    }
    .offer app-icon {
      margin-right: 2px;
      font-size: 0.75rem;
      vertical-align: -2px;
    }
    .now {
      display: flex;
      align-items: center;
      gap: 4px;
    }
    strong {
      font: 600 1rem/1.3 var(--app-font);
    }
    .now > app-icon {
      flex: none;
      font-size: 1rem;
      color: var(--ion-color-primary);
    }
    app-credits-info-cta {
      flex: none;
      font-size: 0.875rem;
      color: var(--app-ink-2);
    }
    /* Leaves enough space for the price on a small phone. With large text, the button moves below the price. */
    app-button {
      flex: 1 0 clamp(126px, 100% - 190px, 160px);
      min-width: min-content;
    }
  `,
})
export class WorkspaceReserveButtonComponent {
  readonly config = input.required<WorkspaceReserveButtonConfig>();
  /** What a tap does. The button shows its loader until this has ended. */
  readonly action = input<() => Promise<unknown>>();
  readonly primaryCallback = output();

  protected readonly icons = CommonIconsUrls;
  protected readonly price = computed(() => parseReservePrice(this.config()));
  protected readonly button = computed(() => {
    const { buttonLabel, showLoader, disabled } = this.config();
    return getFooterButtonConfig({ label: buttonLabel, showLoader, disabled });
  });
}
