import type { ListedProduct } from './filters/filter.model';

/**
 * What `app-workspace-list-header` takes as `config`. It tells `openFilterModalEvent` (the id of a filter, or
 * nothing) and `mapViewToggleEvent` (true asks for the map); the location sheet it opens by itself.
 */
export interface WorkspaceListHeaderConfig {
  product: ListedProduct;
  isMapView: boolean;
}

/** What `app-search-location-modal` takes as `config`; it tells `modalDismissEvent`. */
export interface SearchLocationModalConfig {
  product: ListedProduct;
}
