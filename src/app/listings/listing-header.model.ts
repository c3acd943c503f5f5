import type { ProductType } from '../core/constants/product-type';

/**
 * What `app-workspace-list-header` takes as `config`. It tells `openFilterModalEvent` (the id of a filter, or
 * nothing) and `mapViewToggleEvent` (true asks for the map); the location sheet it opens by itself.
 */
export interface WorkspaceListHeaderConfig {
  product: ProductType;
  isMapView: boolean;
}

/** What `app-search-location-modal` takes as `config`; it tells `modalDismissEvent`. */
export interface SearchLocationModalConfig {
  product: ProductType;
}
