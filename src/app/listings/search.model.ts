import type { TemplateRef } from '@angular/core';

import type { CityReference } from '../core/location/location.model';
import type { ListedProduct } from './filters/filter.model';
import type { SearchResultType } from './search-result-type';

/**
 * What `app-search-location-workspace` takes as `config`. It tells the picked entry as `searchItemClickEvent`
 * and the place of the phone as `nearMeLocationEvent`; where they lead is up to its host.
 */
export interface SearchLocationWorkspaceConfig {
  type: Exclude<SearchResultType, typeof SearchResultType.POINT>;
  product: ListedProduct;
  /** Searched in place of the selected city. */
  city?: CityReference;
  /** Shown in place of the suggestions until something is typed. */
  customDefaultSearchResultsTemplate?: TemplateRef<unknown>;
}
