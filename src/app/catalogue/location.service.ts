import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { isGoodReply } from '../core/api/reply';
import type { ProductType } from '../core/constants/product-type';
import { ErrorService } from '../core/errors/error.service';
import type { SelectedLocation } from '../core/location/location.model';

/** A place in search results, popular places and recent searches. */
export interface LocationSearchItem extends Partial<SelectedLocation> {
  name: string;
  /** Distinguishes a place from a workspace, because the same components show both. */
  isLocation: true;
  citySlug?: string;
  cityId?: string;
  display?: string;
  place_id?: string;
}

@Injectable({ providedIn: 'root' })
export class LocationService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  getPopularLocation(
    cityId: string,
    citySlug: string,
    product: ProductType,
  ): Observable<LocationSearchItem[]> {
    return this.http
      .get<ApiResponse<{ localities?: SelectedLocation[] }>>(
        apiUrl`/locations/city/${cityId}/popular-localities`,
        { params: { product } },
      )
      .pipe(
        map((reply) =>
          (isGoodReply(reply) ? (reply.data.localities ?? []) : []).map((locality) => ({
            ...locality,
            isLocation: true as const,
            citySlug,
          })),
        ),
        catchError(this.errors.handleError),
      );
  }

  getSearchedLocation(
    searchString: string,
    cityId: string,
    product: ProductType,
  ): Observable<LocationSearchItem[]> {
    return this.http
      .get<ApiResponse<{ locationSuggestions?: { display: string; place_id: string }[] }>>(
        apiUrl`/locations/autocomplete/`,
        { params: { cityId, searchString, product } },
      )
      .pipe(
        map((reply) =>
          (isGoodReply(reply) ? (reply.data.locationSuggestions ?? []) : []).map((suggestion) => ({
            ...suggestion,
            isLocation: true as const,
            name: suggestion.display,
            cityId,
          })),
        ),
        catchError(this.errors.handleError),
      );
  }
}
