import { DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { SuperPropertyKey } from '../core/analytics/tracking.model';
import { GlobalService } from '../core/common/global.service';
import { CityErrorMessages } from '../core/location/city-error-messages';
import { logInfo } from '../core/errors/console';
import { toggleLoader } from '../core/errors/handle-api-errors';
import { cityOf } from '../core/location/city-of';
import { CityService } from '../core/location/city.service';
import type { SelectedLocation } from '../core/location/location.model';
import { SelectedLocationService } from '../core/location/selected-location.service';
import { UserService } from '../core/session/user.service';
import { getFooterButtonConfig } from '../ui/footer/footer-button-config';
import type { UnsupportedCityProductModalConfig } from './components/unsupported-city-product.modal';

/** Holds the city that is chosen in `app-city-choice`, and saves the choice. */
@Injectable()
export class CityChoice {
  private readonly cities = inject(CityService);
  private readonly locations = inject(SelectedLocationService);
  private readonly users = inject(UserService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly destroyRef = inject(DestroyRef);

  /** The chosen city. Starts as the city of the selected place. */
  readonly city = linkedSignal<SelectedLocation | undefined>(() => {
    const { city, coordinates } = this.locations.selected() ?? {};
    return city ? { ...city, coordinates } : (this.locations.selected() ?? undefined);
  });
  readonly unsupported = signal<UnsupportedCityProductModalConfig | null>(null);
  readonly isLoading = signal(false);
  readonly button = getFooterButtonConfig({ label: 'Select City' });

  /** Passes the chosen city to `apply`. For a member, the server saves it first and answers with the place to apply. */
  confirm(apply: (location: SelectedLocation) => void): void {
    const city = this.city();
    if (!city) {
      void this.global.presentToast('Choose a city first');
    }
    if (!city || this.isLoading()) {
      return;
    }
    if (this.users.getIsAnonymousValue()) {
      apply({ ...city, coordinates: city.location ?? city.coordinates });
      return;
    }
    this.cities
      .updatePreferredCity(city.slug)
      .pipe(
        toggleLoader((isLoading) => {
          this.isLoading.set(isLoading);
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (location) => {
          if (location) {
            apply(location);
          } else {
            void this.global.presentToast(CityErrorMessages.defaultMsg, true);
          }
        },
        // If the call fails, the service has already shown a message.
        error: () => undefined,
      });
  }

  /** Selects the place for the whole app. Returns the slug of its city, or null when the place was not selected. */
  async store(location: SelectedLocation): Promise<string | null> {
    this.isLoading.set(true);
    const isStored = await this.locations.setSelectedLocationInStorageAndMemory(location);
    this.isLoading.set(false);
    if (!isStored) {
      return null;
    }
    const citySlug = location.citySlug ?? cityOf(location).slug;
    this.analytics.setGenericProperties({ [SuperPropertyKey.CITY]: citySlug });
    return citySlug;
  }

  /** Saves the city on the server, for members only. If that fails, the app still uses the city. */
  tellServer(citySlug: string): void {
    if (!this.users.getIsAnonymousValue()) {
      this.cities.updatePreferredCity(citySlug).subscribe({
        next: (location) => {
          logInfo('Preferred city updated', location?.slug);
        },
        error: () => undefined,
      });
    }
  }
}
