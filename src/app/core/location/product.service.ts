import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, catchError, defer, map, type Observable, of } from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { dataOf, replyOf } from '../api/reply';
import type { ProductType } from '../constants/product-type';
import { ErrorService } from '../errors/error.service';
import { type City, LocationType, type SupportedProduct } from './location.model';

/** Which cities a product is sold in, and which products the selected city offers. */
@Injectable({ providedIn: 'root' })
export class ProductService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly citiesByProducts = new Map<ProductType, City[]>();
  private readonly supportedProducts = new BehaviorSubject<SupportedProduct[]>([]);
  readonly supported = toSignal(this.supportedProducts, { requireSync: true });
  private newestCity?: string;

  /** Asks the server for the cities of a product, and remembers them after the first successful answer. */
  getCitiesSupportedByProduct(product: ProductType | null | undefined): Observable<City[]> {
    if (!product) {
      return of([]);
    }
    const known = this.citiesByProducts.get(product);
    if (known) {
      return of(known);
    }
    const call = this.http.get<ApiResponse<{ cities?: Omit<City, 'type'>[] }>>(
      apiUrl`/product/app/v2/${product}/active-city-list`,
    );
    return replyOf(call).pipe(
      map((reply) => {
        if (!reply.success) {
          return [];
        }
        const cities = (reply.data?.cities ?? [])
          // A city without a name or slug cannot be chosen.
          .filter(({ name, slug }) => name && slug)
          .map((city) => ({ ...city, type: LocationType.CITY }));
        this.citiesByProducts.set(product, cities);
        return cities;
      }),
      catchError(this.errors.handleError),
    );
  }

  updateSupportedProducts(citySlug: string | null | undefined): Observable<SupportedProduct[]> {
    if (!citySlug) {
      return of([]);
    }
    return defer(() => {
      if (this.newestCity !== citySlug) {
        this.newestCity = citySlug;
        this.supportedProducts.next([]);
      }
      return dataOf(
        this.http.get<ApiResponse<{ products?: SupportedProduct[] }>>(
          apiUrl`/product/app/v2/${citySlug}`,
        ),
      );
    }).pipe(
      map(({ products = [] }) => {
        // Ignore a late reply about the previous city.
        if (this.newestCity === citySlug && products.length) {
          this.supportedProducts.next(products);
        }
        return products;
      }),
    );
  }

  /** Emits an empty list while the products are not known. */
  getSupportedProducts(): Observable<SupportedProduct[]> {
    return this.supportedProducts.asObservable();
  }
}
