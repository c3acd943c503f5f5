import { inject, Injectable } from '@angular/core';
import { map, of, switchMap } from 'rxjs';

import { CommonFilters } from '../../catalogue/discovery';
import { MeetingRoomWorkspaceListService } from '../../catalogue/meeting-room-workspace-list.service';
import type { WorkspaceListRequest } from '../../catalogue/workspace-replies.model';
import { ProductType } from '../../core/constants/product-type';
import { ProductService } from '../../core/location/product.service';
import { PromotionPage } from '../../ui/promotion/promotion-page';
import type { Filter, SelectedFilters } from '../filters/filter.model';
import { dayWithDate } from '../filters/filter-label';
import { optionsOf } from '../filters/filter-selection';
import { recordOf, textOf } from '../filters/filter-values';
import { type HeadingFacts, type ListingHeadings, ListingProduct } from '../listing-product';

@Injectable()
export class MeetingRoomListing extends ListingProduct {
  private readonly meetingRooms = inject(MeetingRoomWorkspaceListService);
  private readonly products = inject(ProductService);

  readonly product = ProductType.MEETING_ROOM;
  readonly promotionPage = PromotionPage.MEETING_ROOM_LISTING_PAGE;
  readonly viewAllLabel = 'View all meeting rooms';
  override readonly noMatchMessage = {
    heading: 'Check below for similar meeting rooms',
    description:
      "It seems we can't find any results based on your search. Try adjusting your search filters",
  };
  readonly headingsFor = meetingRoomHeadings;

  /** Loads the list. If it is empty, the products of the city must be known, too: the tab may have to show a form. */
  getList(request: WorkspaceListRequest) {
    const city = textOf(request.selectedFilters[CommonFilters.CITY]);
    return this.meetingRooms
      .getMeetingRoomsListingData(request)
      .pipe(
        switchMap((found) =>
          found.workspaces?.length || this.products.supported().length
            ? of(found)
            : this.products.updateSupportedProducts(city).pipe(map(() => found)),
        ),
      );
  }

  getMap(request: WorkspaceListRequest) {
    return this.meetingRooms.getMapListData(request);
  }

  dateIn(filters: SelectedFilters) {
    const group = recordOf(filters[CommonFilters.DATE_DURATION_TIME]);
    return textOf(group[CommonFilters.BOOKING_DATE]) || undefined;
  }

  override seatsIn(filters: readonly Filter[]) {
    const capacity = filters.find(({ id }) => id === CommonFilters.CAPACITY);
    const option = capacity && optionsOf(capacity).find(({ id }) => id === capacity.selected);
    // The heading adds the word "seater" itself, so "6 Seater" becomes "6".
    return option?.title.replace(/\s*seater$/i, '');
  }
}

export function meetingRoomHeadings({
  count,
  place,
  date,
  seats,
  unavailableCount,
}: HeadingFacts): ListingHeadings {
  const others = `${unavailableCount} other ${seats ? `${seats} seater ` : ''}meeting rooms which are unavailable for the`;
  if (count && place && seats) {
    const day = dayWithDate(date);
    return {
      results: `Showing ${count} result(s) for ${seats} seater meeting rooms in ${place} for ${day}`,
      nearby: `More result(s) for ${seats} seater meeting rooms around ${place} for ${day}`,
      unavailable: `${others} ${day}.`,
    };
  }
  const isKnown = count && place;
  return {
    results: isKnown
      ? `Showing ${count} result(s) for meeting rooms in ${place}`
      : 'Showing results for meeting rooms for selected date',
    nearby: isKnown
      ? `More result(s) for meeting rooms around ${place} for selected date`
      : 'More result(s) for meeting rooms for selected date',
    unavailable: `${others} selected date.`,
  };
}
