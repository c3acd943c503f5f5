import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { UiSize } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';

export interface AmenitiesLegendConfig {
  size?: UiSize;
}

/** Explains the icons after the name of an amenity. */
@Component({
  selector: 'app-amenities-legend',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <span><app-icon [src]="icons.PAID_ICON" aria-hidden="true" /> Paid Amenity</span>
    <span><app-icon [src]="icons.PREMIER" aria-hidden="true" /> Premier</span>
  `,
  styles: `
    :host {
      display: flex;
      gap: 12px;
      font: var(--app-type-small);
      white-space: nowrap;
      color: var(--app-ink-2);
    }
    span {
      display: flex;
      align-items: center;
      gap: var(--app-space-1);
    }
    app-icon {
      font-size: 0.875rem;
    }
    :host(.small) {
      gap: var(--app-space-2);
      font-size: 0.625rem;
    }
    :host(.small) app-icon {
      font-size: 0.75rem;
    }
  `,
  host: { '[class.small]': 'config()?.size === small' },
})
export class AmenitiesLegendComponent {
  readonly config = input<AmenitiesLegendConfig>();

  protected readonly icons = CommonIconsUrls;
  protected readonly small = UiSize.SMALL;
}
