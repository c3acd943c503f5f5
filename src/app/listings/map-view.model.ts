import type { Workspace } from '../catalogue/workspace.model';
import type { ProductType } from '../core/constants/product-type';
import type { CarouselOptions } from '../ui/carousel/carousel.component';

/**
 * The marker that `app-map-view` is to select, its `selectMarkerIndex`; a new record selects again. Beside it
 * the map takes `workspaces` and `mapViewLoading`, and tells `onMarkerClick` (the index of the workspace) and
 * `isCameraMoving`, which is true only while the member moves the map.
 */
export interface MarkerSelection {
  cardIndex: number;
}

/**
 * What `app-map-view-workspace-carousel` takes as `config`; it tells the index of the card on show as
 * `cardClickEvent`.
 */
export interface MapViewWorkspaceCarouselConfig {
  slideConfig: CarouselOptions;
  /** In the order of the markers. */
  data: readonly Workspace[];
  selectedDate?: string;
  slideToIndex: number;
  product: ProductType;
}
