import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';

import { LatestRequest } from '../../core/api/latest-request';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import type { City, SelectedLocation } from '../../core/location/location.model';
import { ProductService } from '../../core/location/product.service';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { IconComponent } from '../../ui/icon/icon.component';
import { ImagePreloaderDirective } from '../../ui/pictures/image-preloader.directive';
import { PlaceDetection } from '../place-detection';
import type { UnsupportedCityProductModalConfig } from './unsupported-city-product.modal';

export interface CityListConfig {
  selectedCity?: Pick<City, 'slug'>;
  /** The list shows the cities that have this product. Desks by default. */
  product?: ProductType;
}

/** Lets the member choose a city by its name or by the phone's position. The parent component handles the choice. */
@Component({
  selector: 'app-city-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IconComponent, ImagePreloaderDirective],
  providers: [PlaceDetection],
  templateUrl: './city-list.component.html',
  styleUrl: './city-list.component.css',
})
export class CityListComponent implements OnInit {
  readonly config = input<CityListConfig>({});
  readonly citySelectionEvent = output<City>();
  readonly autoDetectLocationEvent = output<SelectedLocation>();
  readonly cityNotSupportedEvent = output<UnsupportedCityProductModalConfig>();

  private readonly products = inject(ProductService);
  protected readonly detection = inject(PlaceDetection);

  protected readonly searchIcon = CommonIconsUrls.SEARCH_ICON;
  protected readonly searchText = signal('');
  private readonly detectButton: ButtonConfig = {
    ...inject(FormfieldsService).getBtnConfig(),
    label: 'Auto-detect Location',
    fill: 'outline',
    expand: 'block',
    size: 'default',
    strong: true,
    iconPath: '/assets/icon/gps-primary-flat.svg',
    iconSlot: 'start',
    cssStyles: { 'min-height': '50px' },
  };
  protected readonly button = computed<ButtonConfig>(() => ({
    ...this.detectButton,
    showLoader: this.detection.isRunning(),
  }));

  protected readonly request = new LatestRequest();
  private readonly cities = signal<readonly City[]>([]);
  protected readonly shownCities = computed(() => {
    // Remove the space that keyboards add after a word that they complete.
    const start = this.searchText().trim().toLowerCase();
    return this.cities().filter(({ name }) => name.toLowerCase().startsWith(start));
  });

  /** Loads the cities once. A later change of `config` does not load them again. */
  ngOnInit(): void {
    const { product = ProductType.INDIVIDUAL } = this.config();
    this.request.send(this.products.getCitiesSupportedByProduct(product), {
      next: (cities) => {
        this.cities.set(cities);
      },
    });
  }

  protected search(event: Event): void {
    this.searchText.set((event.target as HTMLInputElement).value);
  }

  protected async detect(): Promise<void> {
    const place = await this.detection.detect(this.config().product);
    if (place?.unsupported) {
      this.cityNotSupportedEvent.emit(place.unsupported);
    } else if (place) {
      this.autoDetectLocationEvent.emit({ ...place.location, isLocation: true });
    }
  }
}
