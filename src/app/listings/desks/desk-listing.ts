import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';

import { CommonFilters } from '../../catalogue/discovery';
import type { WorkspaceListRequest } from '../../catalogue/workspace-replies.model';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { ProductType } from '../../core/constants/product-type';
import { PromotionPage } from '../../ui/promotion/promotion-page';
import type { SelectedFilters } from '../filters/filter.model';
import { dayWithDate } from '../filters/filter-label';
import { textOf } from '../filters/filter-values';
import { type HeadingFacts, type ListingHeadings, ListingProduct } from '../listing-product';

@Injectable()
export class DeskListing extends ListingProduct {
  private readonly workspaces = inject(WorkspaceService);

  readonly product = ProductType.INDIVIDUAL;
  readonly promotionPage = PromotionPage.TAVLO_LISTING_PAGE;
  readonly viewAllLabel = 'View all coworking spaces';
  readonly headingsFor = deskHeadings;

  getList(request: WorkspaceListRequest) {
    // Without `paginationParam`, it is unknown whether this is the last page. Only the last page has the other sections.
    return this.workspaces
      .getTavloWorkspacesBySlug(request)
      .pipe(
        map((page) =>
          page.paginationParam
            ? page
            : { ...page, nearbyWorkspaces: [], unavailableWorkspaces: [] },
        ),
      );
  }

  getMap(request: WorkspaceListRequest) {
    return this.workspaces.getMapListData(request);
  }

  dateIn(filters: SelectedFilters) {
    return textOf(filters[CommonFilters.BOOKING_DATE]) || undefined;
  }
}

export function deskHeadings({
  count,
  place,
  date,
  unavailableCount,
}: HeadingFacts): ListingHeadings {
  const day = dayWithDate(date);
  const isKnown = count && place;
  return {
    results: isKnown
      ? `Showing ${count} result(s) for desks in ${place} for ${day}`
      : 'Showing results for desks for selected date',
    nearby: isKnown
      ? `More result(s) for desks around ${place} for ${day}`
      : 'More result(s) for desks for selected date',
    unavailable: unavailableCount
      ? `${unavailableCount} other workspace(s) which are unavailable for the selected date.`
      : 'Other workspace(s) which are unavailable for the selected date.',
  };
}
