import type { ListedProduct } from './filters/filter.model';

/** The `config` of `app-workspace-list-header`. */
export interface WorkspaceListHeaderConfig {
  product: ListedProduct;
  isMapView: boolean;
}

/** The `config` of `app-search-location-modal`. */
export interface SearchLocationModalConfig {
  product: ListedProduct;
}
