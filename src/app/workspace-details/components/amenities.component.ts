import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';

import type { Amenity, SpaceHighlight } from '../../catalogue/workspace.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { ProductType } from '../../core/constants/product-type';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';
import { AmenitiesLegendComponent } from './amenities-legend.component';
import { AmenityNameComponent } from './amenity-name.component';
import {
  type AmenityDetailsModalConfig,
  WorkspaceAmenityDetailsComponent,
} from './workspace-amenity-details.modal';

export interface AmenitiesConfig {
  sectionHeading?: string;
  spaceHighlights?: SpaceHighlight[];
  includedAmenities?: Amenity[];
  notIncludedAmenities?: Amenity[];
  workspaceId: string;
  product: ProductType;
}

/** Shows the amenities of a workspace, with a link to the full list. */
@Component({
  selector: 'app-amenities',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AmenitiesLegendComponent,
    AmenityNameComponent,
    IconComponent,
    LinkWithIconComponent,
    ResizedImagePreloaderDirective,
    WorkspaceAmenityDetailsComponent,
  ],
  templateUrl: './amenities.component.html',
  styleUrl: './amenities.component.css',
})
export class AmenitiesComponent {
  readonly config = input.required<AmenitiesConfig>();

  protected readonly icons = CommonIconsUrls;
  protected readonly smallSize = UiSize.SMALL;
  protected readonly viewAll: LinkWithIconConfig = {
    data: { text: 'View all amenities' },
    config: { showEllipsis: true, color: ThemeColor.PRIMARY, fontWeight: FontWeight.BOLD },
  };
  /** The amenities that are shown as missing: only the essential ones. */
  protected readonly missing = computed(() =>
    (this.config().notIncludedAmenities ?? []).filter(({ isEssential }) => isEssential),
  );
  /** Set while the full list is open. */
  protected readonly detailsConfig = signal<AmenityDetailsModalConfig | null>(null);

  protected showAmenityDetails(): void {
    const { workspaceId, product } = this.config();
    this.detailsConfig.set({ workspaceId, product });
  }

  protected handleAmenityDetailsModalDismiss(): void {
    this.detailsConfig.set(null);
  }
}
