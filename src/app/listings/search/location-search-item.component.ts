/*
 * Renders one row with an icon, the name of a place and the fixed caption "Location"; it has no
 * click handling of its own.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { LocationSearchItem } from '../../catalogue/location.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { ProductType } from '../../core/constants/product-type';
import { IconComponent } from '../../ui/icon/icon.component';

export interface LocationSearchItemConfig {
  /**
   * Only the name is required, so an entry without the other search fields fits too.
   */
  location: Pick<LocationSearchItem, 'name'>;
  product: ProductType;
}

/** A place among search results or recent searches. */
@Component({
  selector: 'app-location-search-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <app-icon [src]="icon" aria-hidden="true" />
    <span>
      <strong>{{ config().location.name }}</strong>
      <span>Location</span>
    </span>
  `,
  styleUrl: './search-item.css',
})
export class LocationSearchItemComponent {
  /**
   * Required, because the template reads the name without checking for a missing configuration.
   */
  readonly config = input.required<LocationSearchItemConfig>();

  protected readonly icon = CommonIconsUrls.LOCATION;
}
