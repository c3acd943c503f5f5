import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import type { ListedProduct } from '../filters/filter.model';
import { SearchResultType } from '../search-result-type';
import { SearchPageComponent } from '../search/search-page.component';

/** The page on which the member searches for a place with desks or meeting rooms. */
@Component({
  selector: 'app-search-location',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SearchPageComponent],
  template: '<app-search-page [config]="config" />',
})
export default class SearchLocationPageComponent {
  protected readonly config = {
    type: SearchResultType.LOCATION,
    product: inject(ActivatedRoute).snapshot.data['product'] as ListedProduct,
  };
}
