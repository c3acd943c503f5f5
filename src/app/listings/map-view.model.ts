import type { Workspace } from '../catalogue/workspace.model';
import type { ProductType } from '../core/constants/product-type';
import type { CarouselOptions } from '../ui/carousel/carousel.component';

/** The marker to select on the map. A new object selects it again, even if the index is the same. */
export interface MarkerSelection {
  cardIndex: number;
}

/** The `config` of `app-map-view-workspace-carousel`. */
export interface MapViewWorkspaceCarouselConfig {
  slideConfig: CarouselOptions;
  /** The workspaces, in the order of the markers. */
  data: readonly Workspace[];
  selectedDate?: string;
  slideToIndex: number;
  product: ProductType;
}
