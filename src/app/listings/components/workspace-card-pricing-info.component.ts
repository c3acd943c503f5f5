import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { UiSize } from '../../core/constants/ui';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { priceOf } from './card-price';
import type { WorkspaceCardPricingConfig } from './workspace-card-pricing.model';

const BUTTON: ButtonConfig = {
  fill: 'outline',
  color: 'primary',
  size: 'small',
  label: 'Book Desk',
  expand: 'block',
  fontWeight: 'bolder',
  cssStyles: { minHeight: '36px', fontSize: '0.75rem' },
};

/** The price on a card, and the button for booking. Each of them can be left out. */
@Component({
  selector: 'app-workspace-card-pricing-info',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IconComponent],
  templateUrl: './workspace-card-pricing-info.component.html',
  styleUrl: './workspace-card-pricing-info.component.css',
})
export class WorkspaceCardPricingInfoComponent {
  readonly config = input.required<WorkspaceCardPricingConfig>();
  readonly ctaClickEvent = output();

  protected readonly icons = CommonIconsUrls;
  protected readonly price = computed(() => priceOf(this.config()));
  protected readonly button = computed<ButtonConfig>(() => ({ ...BUTTON, ...this.config().cta }));
  protected readonly isSmall = computed(() => this.config().size === UiSize.SMALL);

  /** Stops the event, because a tap on the card around the button does something else. */
  protected book(event: Event): void {
    event.stopPropagation();
    this.ctaClickEvent.emit();
  }
}
