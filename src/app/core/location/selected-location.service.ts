import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import {
  BehaviorSubject,
  catchError,
  defer,
  EMPTY,
  firstValueFrom,
  map,
  type Observable,
  of,
  Subscription,
  switchMap,
  throwError,
  throwIfEmpty,
} from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { isGoodReply } from '../api/reply';
import { pathOf } from '../navigation/path-of';
import { CityErrorMessages } from './city-error-messages';
import { ProductType } from '../constants/product-type';
import { SelectedLocationStorage } from '../constants/storage-keys';
import { StorageService } from '../device/storage.service';
import { logWarning } from '../errors/console';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { ErrorService } from '../errors/error.service';
import type { NavigationData } from './navigation-data.model';
import { AppStateService } from '../session/app-state.service';
import { UserService } from '../session/user.service';
import { cityOf } from './city-of';
import { CityService } from './city.service';
import type { LocalityLookupResult, SelectedLocation } from './location.model';
import { ProductService } from './product.service';

const { STORAGE_KEY, STORAGE_VERSION } = SelectedLocationStorage;

export const LISTING_PAGES: Partial<Record<ProductType, string>> = {
  [ProductType.INDIVIDUAL]: '/tabs/tavlo',
  [ProductType.MEETING_ROOM]: '/tabs/meeting-room',
};

/** Holds the selected city or locality. The app shows workspaces for this place. */
@Injectable({ providedIn: 'root' })
export class SelectedLocationService {
  private readonly http = inject(HttpClient);
  private readonly storage = inject(StorageService);
  private readonly errors = inject(ErrorService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly appState = inject(AppStateService);
  private readonly users = inject(UserService);
  private readonly products = inject(ProductService);
  private readonly cities = inject(CityService);
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);

  private readonly selectedLocation = new BehaviorSubject<SelectedLocation | null>(null);
  readonly selected = toSignal(this.selectedLocation, { requireSync: true });
  /** A choice that still waits for the list of cities. */
  private choice = Subscription.EMPTY;
  private choices = 0;

  constructor() {
    this.selectedLocation.subscribe((selectedLocation) => {
      this.appState.updateAppState({ selectedLocation });
    });
  }

  getSelectedLocation(): Observable<SelectedLocation | null> {
    return this.selectedLocation.asObservable();
  }

  /** Emits the selected place. After a start, that is the place of the last run, or null if there was none. */
  getSelectedLocationWithInitializationFallback(): Observable<SelectedLocation | null> {
    return this.selectedLocation.pipe(
      switchMap((selected) => (selected ? of(selected) : this.takeOverStoredLocation())),
    );
  }

  /** Selects a place. Returns false if a newer choice has replaced it, or if the call for the list of cities failed. */
  setSelectedLocationInStorageAndMemory(location: SelectedLocation): Promise<boolean> {
    this.choice.unsubscribe();
    return new Promise((resolve) => {
      this.choice = this.products
        .getCitiesSupportedByProduct(ProductType.INDIVIDUAL)
        .pipe(catchError(() => EMPTY))
        .subscribe((cities) => {
          const city = cities.find(({ _id }) => _id === cityOf(location)._id);
          this.store({
            ...location,
            products: city?.products ?? [],
            spaceType: city?.spaceType ?? [],
          });
          resolve(true);
        });
      this.choice.add(() => {
        resolve(false);
      });
    });
  }

  private setSelectedLocationInMemory(location: SelectedLocation): void {
    if (!location.coordinates?.length) {
      this.errorTracking.debugError('Setting location with no coordinates to storage and memory', {
        location,
      });
    }
    this.selectedLocation.next(location);
    // Ignore a failure: the list of meeting rooms asks for the products again if it is empty.
    this.products
      .updateSupportedProducts(cityOf(location).slug)
      .subscribe({ error: () => undefined });
  }

  /**
   * Switches to the city that a link or message names. If that fails, rejects with a text for the member. The text is
   * empty if no further message is needed.
   */
  setSelectedCity(navigationData: NavigationData): Promise<true> {
    this.choice.unsubscribe();
    return firstValueFrom(
      this.products.getCitiesSupportedByProduct(ProductType.INDIVIDUAL).pipe(
        throwIfEmpty(),
        catchError(() => throwError(() => '')),
        switchMap((cities) => {
          const city = cities.find(({ slug }) => slug === navigationData.city);
          if (!city) {
            return throwError(() => CityErrorMessages.unServiceable);
          }
          this.store(city);
          this.savePreferredCity(city.slug);
          return of(true as const);
        }),
      ),
    );
  }

  /** Counts how often a place was selected since the app started, without the one restored from the last run. */
  countChoices(): number {
    return this.choices;
  }

  getLocationFromStorage(): Observable<SelectedLocation | null> {
    return defer(() =>
      this.storage.getVersionedItem<SelectedLocation>(STORAGE_KEY, STORAGE_VERSION),
    );
  }

  getLocationByCoordinates(
    { coords }: { coords: { latitude: number; longitude: number } },
    product?: ProductType,
  ): Observable<LocalityLookupResult | null> {
    const { latitude, longitude } = coords;
    return this.http
      .get<ApiResponse<LocalityLookupResult>>(apiUrl`/locations/app/v2/city/coordinates/locality`, {
        params: { latitude, longitude, ...(product && { product }) },
      })
      .pipe(
        map((reply) => {
          if (isGoodReply(reply)) {
            return reply.data;
          }
          logWarning('its a error in getting locality from coordinates');
          return null;
        }),
        catchError(this.errors.handleError),
      );
  }

  /** Opens the list of workspaces around a point. */
  nearMeLocationUpdate(location: SelectedLocation, product: ProductType): void {
    const { slug } = cityOf(location);
    this.savePreferredCity(slug);
    // Turn the numbers into texts, because Ionic passes them on unchanged and pages expect texts.
    const [long, lat] = (location.coordinates ?? []).map(String);
    const currentPage = pathOf(this.router.url);
    void this.pages.navigateForward(LISTING_PAGES[product] ?? currentPage, {
      queryParams: { citySlug: slug, regionSlug: slug, lat, long },
    });
  }

  private takeOverStoredLocation(): Observable<SelectedLocation | null> {
    return this.getLocationFromStorage().pipe(
      switchMap((stored) => {
        if (!stored) {
          return of(null);
        }
        // Emit nothing here, because `selectedLocation` now emits the place itself.
        this.setSelectedLocationInMemory(withCoordinates(stored));
        return EMPTY;
      }),
    );
  }

  private store(choice: SelectedLocation): void {
    const location = withCoordinates(choice);
    this.choices += 1;
    void this.storage.setVersionedItem(STORAGE_KEY, STORAGE_VERSION, location);
    this.setSelectedLocationInMemory(location);
  }

  savePreferredCity(citySlug: string): void {
    if (!this.users.getIsAnonymousValue()) {
      this.cities.updatePreferredCity(citySlug).subscribe({ error: () => undefined });
    }
  }
}

function withCoordinates(place: SelectedLocation): SelectedLocation {
  return { ...place, coordinates: place.coordinates?.length ? place.coordinates : place.location };
}
