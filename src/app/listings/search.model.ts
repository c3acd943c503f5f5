import type { TemplateRef } from '@angular/core';

import type { CityReference } from '../core/location/location.model';
import type { ListedProduct } from './filters/filter.model';
import type { SearchResultType } from './search-result-type';

/** The `config` of `app-search-location-workspace`. */
export interface SearchLocationWorkspaceConfig {
  type: Exclude<SearchResultType, typeof SearchResultType.POINT>;
  product: ListedProduct;
  /** The city to search in, if it is not the selected one. */
  city?: CityReference;
  /** Shown until the member types something. Replaces the near-me link, and the recent and popular entries. */
  customDefaultSearchResultsTemplate?: TemplateRef<unknown>;
}
