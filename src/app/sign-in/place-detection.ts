import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, lastValueFrom, of } from 'rxjs';

import type { ProductType } from '../core/constants/product-type';
import { AppGeoLocationService } from '../core/device/app-geo-location.service';
import { cityOf } from '../core/location/city-of';
import type { SelectedLocation } from '../core/location/location.model';
import { SelectedLocationService } from '../core/location/selected-location.service';
import type { UnsupportedCityProductModalConfig } from './components/unsupported-city-product.modal';

interface DetectedPlace {
  location: SelectedLocation;
  /** Only for a place that is not served: its city and the reason. */
  unsupported?: UnsupportedCityProductModalConfig;
}

/** Finds the place where the phone is. Each component that offers this provides its own instance. */
@Injectable()
export class PlaceDetection {
  private readonly geoLocation = inject(AppGeoLocationService);
  private readonly locations = inject(SelectedLocationService);
  private readonly destroyRef = inject(DestroyRef);

  /** Set it to false to cancel the detection, for example when the member chooses a city from the list. */
  readonly isRunning = signal(false);
  /** Why the last try gave no position. */
  readonly error = signal('');

  /** Returns null when no place was found, or when the detection was cancelled. */
  async detect(product?: ProductType): Promise<DetectedPlace | null> {
    this.isRunning.set(true);
    this.error.set('');
    try {
      const place = await this.findPlace(product);
      return this.isRunning() ? place : null;
    } finally {
      this.isRunning.set(false);
    }
  }

  private async findPlace(product?: ProductType): Promise<DetectedPlace | null> {
    let position;
    try {
      position = await this.geoLocation.getCurrentPosition(true);
    } catch (refusal) {
      this.error.set((refusal as Error).message);
      return null;
    }
    if (this.destroyRef.destroyed) {
      return null;
    }
    const result = await lastValueFrom(
      this.locations.getLocationByCoordinates(position, product).pipe(
        catchError(() => of(null)),
        takeUntilDestroyed(this.destroyRef),
      ),
      { defaultValue: null },
    );
    if (!result) {
      return null;
    }
    const { location, isSupported, errorCode } = result;
    return isSupported
      ? { location }
      : { location, unsupported: { city: cityOf(location), errorCode } };
  }
}
