import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { AppGeoLocationService } from '../../core/device/app-geo-location.service';
import { toggleLoader } from '../../core/errors/handle-api-errors';
import { cityOf } from '../../core/location/city-of';
import type { City, SelectedLocation } from '../../core/location/location.model';
import { ProductService } from '../../core/location/product.service';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { IconComponent } from '../../ui/icon/icon.component';
import type { UnsupportedCityProductModalConfig } from './unsupported-city-product.modal';

export interface CityListConfig {
  selectedCity?: Pick<City, 'slug'>;
  /** Whose cities are listed; desks when absent. */
  product?: ProductType;
}

/** The cities to choose from, by name or by the phone's position; reports what was found and decides nothing. */
@Component({
  selector: 'app-city-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IconComponent],
  templateUrl: './city-list.component.html',
  styleUrl: './city-list.component.css',
})
export class CityListComponent {
  readonly config = input<CityListConfig>({});
  readonly citySelectionEvent = output<City>();
  readonly autoDetectLocationEvent = output<SelectedLocation>();
  readonly cityNotSupportedEvent = output<UnsupportedCityProductModalConfig>();

  private readonly products = inject(ProductService);
  private readonly geoLocation = inject(AppGeoLocationService);
  private readonly locations = inject(SelectedLocationService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly searchIcon = CommonIconsUrls.SEARCH_ICON;
  protected readonly searchText = signal('');
  protected readonly detectionError = signal('');
  private readonly detectButton: ButtonConfig = {
    ...inject(FormfieldsService).getBtnConfig(),
    label: 'Auto-detect Location',
    fill: 'outline',
    expand: 'block',
    size: 'default',
    strong: true,
    iconPath: '/assets/icon/gps-primary-flat.svg',
    iconSlot: 'start',
    cssStyles: { height: '50px' },
  };
  protected readonly button = signal(this.detectButton);

  protected readonly cities = rxResource({
    // Asked once: a later configuration only moves the mark.
    stream: () =>
      this.products.getCitiesSupportedByProduct(this.config().product ?? ProductType.INDIVIDUAL),
  });
  protected readonly shownCities = computed(() => {
    // Keyboards put a space behind a word that they complete.
    const start = this.searchText().trim().toLowerCase();
    const cities = this.cities.hasValue() ? this.cities.value() : [];
    return cities.filter(({ name }) => name.toLowerCase().startsWith(start));
  });

  protected search(event: Event): void {
    this.searchText.set((event.target as HTMLInputElement).value);
  }

  protected async detect(): Promise<void> {
    this.setDetecting(true);
    this.detectionError.set('');
    let position;
    try {
      position = await this.geoLocation.getCurrentPosition(true);
    } catch (refusal) {
      this.setDetecting(false);
      this.detectionError.set((refusal as Error).message);
      return;
    }
    this.locations
      .getLocationByCoordinates(position, this.config().product)
      .pipe(
        toggleLoader((isLoading) => {
          this.setDetecting(isLoading);
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (result) => {
          if (result?.isSupported) {
            this.autoDetectLocationEvent.emit({ ...result.location, isLocation: true });
          } else if (result) {
            this.cityNotSupportedEvent.emit({
              city: cityOf(result.location),
              errorCode: result.errorCode,
            });
          }
        },
        // The member has read its toast.
        error: () => undefined,
      });
  }

  private setDetecting(showLoader: boolean): void {
    this.button.set({ ...this.detectButton, showLoader });
  }
}
