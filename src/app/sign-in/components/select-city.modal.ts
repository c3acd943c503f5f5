import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonSpinner } from '@ionic/angular/ion-spinner';

import { cityOf } from '../../core/location/city-of';
import type { SelectedLocation } from '../../core/location/location.model';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { CityChoice } from '../city-choice';
import { CityListComponent } from './city-list.component';
import { UnsupportedCityProductModalComponent } from './unsupported-city-product.modal';

export interface SelectCityModalConfig {
  hideDismiss?: boolean;
}

/** The choice of a city over any screen. */
@Component({
  selector: 'app-select-city-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CityListComponent,
    FooterBodyComponent,
    FullScreenModalComponent,
    IonContent,
    IonFooter,
    IonSpinner,
    UnsupportedCityProductModalComponent,
  ],
  providers: [CityChoice],
  templateUrl: './select-city.modal.html',
  styleUrl: './select-city.css',
})
export class SelectCityModalComponent {
  readonly selectCityConfig = input<SelectCityModalConfig>();
  readonly modalDidDismiss = output<ModalClosing>();

  protected readonly choice = inject(CityChoice);

  constructor() {
    inject(SelectedLocationService)
      .getSelectedLocation()
      .pipe(takeUntilDestroyed())
      .subscribe((location) => {
        if (location) {
          const { city, coordinates } = location;
          this.choice.city.set(city ? { ...city, coordinates } : location);
        }
      });
  }

  protected confirm(modal: FullScreenModalComponent): void {
    this.choice.confirm((location) => {
      void this.apply(modal, location);
    });
  }

  /** Unlike the page, the modal keeps the locality of a detected place. */
  protected async takeDetected(
    modal: FullScreenModalComponent,
    detected: SelectedLocation,
  ): Promise<void> {
    if (await this.apply(modal, detected)) {
      this.choice.tellServer(cityOf(detected).slug);
    }
  }

  private async apply(
    modal: FullScreenModalComponent,
    location: SelectedLocation,
  ): Promise<boolean> {
    const citySlug = await this.choice.store(location);
    if (citySlug) {
      void modal.close(citySlug);
    }
    return citySlug !== null;
  }
}
