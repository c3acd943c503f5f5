import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { GlobalService } from '../../core/common/global.service';
import { UiSize } from '../../core/constants/ui';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';

@Component({
  selector: 'app-credit-conversion-rate-tag',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CreditsLabelComponent],
  template: `
    <app-credits-label [credits]="1" unit="credit" [size]="small" />
    = {{ price() }}
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: var(--app-space-1);
      padding: 2px var(--app-space-2);
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-read);
      font: var(--app-type-small);
      white-space: nowrap;
      color: var(--app-ink-2);
    }
  `,
})
export class CreditConversionRateTagComponent {
  /** In rupees. */
  readonly pricePerCredit = input.required<number>();

  private readonly global = inject(GlobalService);
  protected readonly small = UiSize.SMALL;
  protected readonly price = computed(() => this.global.getCurrency(this.pricePerCredit()));
}
