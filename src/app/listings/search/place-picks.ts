import { inject, Injectable } from '@angular/core';
import type { Params } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, firstValueFrom, of } from 'rxjs';

import type { LocationSearchItem } from '../../catalogue/location.service';
import { RecentSearchService } from '../../catalogue/recent-search.service';
import { CommonFilters } from '../../catalogue/discovery';
import { ProductType } from '../../core/constants/product-type';
import { StorageKeys } from '../../core/constants/storage-keys';
import { cityOf } from '../../core/location/city-of';
import {
  type City,
  type CityReference,
  LocationType,
  type SelectedLocation,
} from '../../core/location/location.model';
import { ProductService } from '../../core/location/product.service';
import { SelectedLocationService } from '../../core/location/selected-location.service';

/** A place from a search, or the place of the phone. */
export type PickedPlace = Omit<LocationSearchItem, 'isLocation'>;

export interface ListingTarget {
  product: ProductType;
  listingPath: string;
  isListingUnderSearch: boolean;
  /** Whether to add the place to the recent searches. */
  isRemembered: boolean;
}

/** Opens the listing of a picked place. */
@Injectable({ providedIn: 'root' })
export class PlacePicks {
  private readonly locations = inject(SelectedLocationService);
  private readonly products = inject(ProductService);
  private readonly recentSearches = inject(RecentSearchService);
  private readonly pages = inject(NavController);

  async open(place: PickedPlace, target: ListingTarget): Promise<void> {
    const citySlug = await this.citySlugOf(place);
    if (!target.isListingUnderSearch) {
      // Do not wait for this: it needs the list of cities, which may take long to load.
      void this.select(place, citySlug);
    }
    if (place.type === LocationType.POINT) {
      this.locations.nearMeLocationUpdate(place as SelectedLocation, target.product);
      return;
    }
    if (target.isRemembered) {
      // Keep the city too, because another one may be selected when the member chooses this place again.
      const kept = { ...place, citySlug };
      void this.recentSearches.setRecentSearch(StorageKeys.recentSearchLocation, kept);
    }
    await this.pages.navigateForward(target.listingPath, {
      queryParams: listingQueryOf(place, citySlug),
    });
  }

  /** Selects the place for the whole app. The listing would not do this if its address stayed the same. */
  private async select(place: PickedPlace, citySlug: string): Promise<void> {
    const city = (await this.cities()).find(({ slug }) => slug === citySlug);
    if (!city) {
      return;
    }
    const { _id, slug, name, location: coordinates } = city;
    if (slug !== (await this.selectedCity())?.slug) {
      this.locations.savePreferredCity(slug);
    }
    const isWholeCity = place.type === LocationType.CITY || place.type === LocationType.POINT;
    await this.locations.setSelectedLocationInStorageAndMemory(
      isWholeCity
        ? { ...city, coordinates }
        : {
            _id: place._id ?? place.place_id ?? '',
            slug: place.slug ?? slug,
            name: place.name,
            googlePlaceId: place.place_id ?? place.googlePlaceId,
            coordinates: place.coordinates ?? coordinates,
            city: { _id, slug, name },
          },
    );
  }

  /** Returns the slug of a place's city. Recent searches from old versions of the app do not contain `citySlug`. */
  private async citySlugOf(place: PickedPlace): Promise<string> {
    const { citySlug, cityId, city, slug, type } = place;
    return (
      citySlug ??
      (cityId && (await this.cities()).find(({ _id }) => _id === cityId)?.slug) ??
      city?.slug ??
      (type === LocationType.CITY ? slug : undefined) ??
      (await this.selectedCity())?.slug ??
      ''
    );
  }

  private cities(): Promise<City[]> {
    return firstValueFrom(
      this.products
        .getCitiesSupportedByProduct(ProductType.INDIVIDUAL)
        .pipe(catchError(() => of([]))),
      { defaultValue: [] },
    );
  }

  private async selectedCity(): Promise<CityReference | null> {
    const location = await firstValueFrom(this.locations.getSelectedLocation());
    return location && cityOf(location);
  }
}

/** Returns the query of the listing. A place from the map service becomes a filter, others become the region. */
function listingQueryOf({ place_id, slug }: PickedPlace, citySlug: string): Params {
  return place_id
    ? {
        citySlug,
        regionSlug: citySlug,
        filters: JSON.stringify({ [CommonFilters.LOCALITIES]: [place_id] }),
      }
    : { citySlug, regionSlug: slug };
}
