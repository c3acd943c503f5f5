import { apiUrl } from '../core/api/api-url';
import { ProductType } from '../core/constants/product-type';
import type { Place } from '../core/device/place-at-start';
import { cityOf } from '../core/location/city-of';
import type { SelectedLocation } from '../core/location/location.model';
import type { FeedRequest } from './feed.model';

export const feedUrl = apiUrl`/workspace/app/v2/feed`;

const PAGE_LIMIT = 10;

/** Builds the request for one page. `head-start.ts` can request the first page before the app has started. */
export function feedRequest(location: SelectedLocation, place: Place, pageNo: number): FeedRequest {
  return {
    product: ProductType.INDIVIDUAL,
    citySlug: cityOf(location).slug,
    areaSlug: location.slug,
    latitude: place?.latitude ?? null,
    longitude: place?.longitude ?? null,
    pageNo,
    pageLimit: PAGE_LIMIT,
  };
}
