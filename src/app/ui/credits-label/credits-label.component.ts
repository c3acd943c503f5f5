import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { UiSize } from '../../core/constants/ui';
import { IconComponent } from '../icon/icon.component';

const wholeNumber = new Intl.NumberFormat('en-US', { maximumFractionDigits: 0 });

/** Formats an amount as whole credits. Halves are rounded away from zero: 2.5 becomes "3". */
export function formatCredits(credits: number | null | undefined): string {
  return wholeNumber.format(credits ?? 0);
}

/** Style classes of icon, number and unit. */
const PRESETS: Partial<Record<UiSize, [icon: string, value: string, unit: string]>> = {
  [UiSize.LARGE]: [
    'font-size-24',
    'font-size-32 line-height-24 font-weight-bold',
    'font-size-20 line-height-20 font-weight-bold margin-4-left',
  ],
  [UiSize.SMALL]: [
    'font-size-10',
    'font-size-12 line-height-10',
    'font-size-10 line-height-10 margin-2-left',
  ],
  [UiSize.X_SMALL]: [
    'font-size-8',
    'font-size-10 line-height-8',
    'font-size-8 line-height-8 margin-2-left',
  ],
};
const DEFAULT = [
  'font-size-14',
  'font-size-14 line-height-12',
  'font-size-12 line-height-12 margin-2-left',
] as const;

/** An amount of credits, with the bolt icon and the unit. */
@Component({
  selector: 'app-credits-label',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <span
      class="label ion-color-xxxx-light-grey"
      [class.struck]="strikethrough()"
      [attr.role]="strikethrough() ? 'deletion' : null"
    >
      <app-icon [src]="icon" [class]="iconClassName() ?? preset()[0]" aria-hidden="true" />
      @if (credits() !== undefined) {
        <span [class]="valueClassName() ?? preset()[1]">{{ formattedCredits() }}</span>
      }
      <span [class]="unitClassName() ?? preset()[2]">{{ unit() }}</span>
    </span>
  `,
  styles: `
    :host {
      flex-shrink: 0;
    }
    .label {
      position: relative;
      display: inline-flex;
      flex-wrap: wrap;
      row-gap: 0.5rem;
      align-items: flex-end;
      white-space: nowrap;
    }
    app-icon {
      align-self: center;
      margin-right: 4px;
      color: var(--ion-color-primary);
    }
    .struck app-icon {
      color: var(--ion-color-base);
    }
    .struck::after {
      content: '';
      position: absolute;
      inset: 52% 0 auto;
      border-top: 1px solid var(--ion-color-base);
    }
  `,
})
export class CreditsLabelComponent {
  readonly credits = input<number | null>();
  readonly unit = input('credits');
  readonly size = input<UiSize>();
  readonly iconClassName = input<string>();
  readonly valueClassName = input<string>();
  readonly unitClassName = input<string>();
  /** Whether the amount is struck out, for example as the price before a discount. */
  readonly strikethrough = input(false);

  protected readonly icon = CommonIconsUrls.BOLT_CIRCLE;
  protected readonly formattedCredits = computed(() => formatCredits(this.credits()));
  protected readonly preset = computed(() => PRESETS[this.size() ?? UiSize.DEFAULT] ?? DEFAULT);
}
