import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonSpinner } from '@ionic/angular/ion-spinner';

import { cityOf } from '../../core/location/city-of';
import type { SelectedLocation } from '../../core/location/location.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { CityChoice } from '../city-choice';
import { CityListComponent } from './city-list.component';
import { UnsupportedCityProductModalComponent } from './unsupported-city-product.modal';

/** The list of cities with its button. Both the page and the modal for choosing a city show it. */
@Component({
  selector: 'app-city-choice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CityListComponent,
    FooterBodyComponent,
    IonContent,
    IonFooter,
    IonSpinner,
    UnsupportedCityProductModalComponent,
  ],
  providers: [CityChoice],
  template: `
    <ion-content>
      <div class="body">
        <ng-content />
        <h1>Select City</h1>
        <app-city-list
          [config]="{ selectedCity: choice.city() }"
          (citySelectionEvent)="choice.city.set($event)"
          (autoDetectLocationEvent)="selectDetectedPlace($event)"
          (cityNotSupportedEvent)="choice.unsupported.set($event)"
        />
      </div>
      @if (choice.isLoading()) {
        <div class="overlay"><ion-spinner name="dots" color="primary" aria-label="Loading" /></div>
      }
    </ion-content>
    <ion-footer class="ion-no-border">
      <app-footer-body>
        <app-button [field]="choice.button" (btnClick)="confirm()" />
      </app-footer-body>
    </ion-footer>
    @if (choice.unsupported(); as config) {
      <app-unsupported-city-product-modal
        [config]="config"
        (onDismissModal)="choice.unsupported.set(null)"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .body {
      padding: var(--app-space-2) var(--app-space-4) var(--app-space-4);
    }
    h1 {
      margin: 0 0 var(--app-space-4);
      font: var(--app-type-title);
      color: var(--ion-color-secondary);
    }
    .overlay {
      position: fixed;
      inset: 0;
      z-index: 5;
      display: grid;
      place-items: center;
      background: rgba(var(--ion-background-color-rgb), 0.8);
    }
  `,
})
export class CityChoiceComponent {
  /** Whether a detected locality is selected itself. Otherwise only its city is selected. */
  readonly keepsLocality = input(false);
  /** Emits the slug of the new city when it has been selected. */
  readonly selected = output<string>();

  protected readonly choice = inject(CityChoice);

  protected confirm(): void {
    this.choice.confirm((location) => {
      void this.take(location);
    });
  }

  protected async selectDetectedPlace(detected: SelectedLocation): Promise<void> {
    const city = cityOf(detected);
    const { coordinates } = detected;
    if (await this.take(this.keepsLocality() ? detected : { ...city, coordinates })) {
      this.choice.tellServer(city.slug);
    }
  }

  private async take(location: SelectedLocation): Promise<boolean> {
    const citySlug = await this.choice.store(location);
    if (citySlug) {
      this.selected.emit(citySlug);
    }
    return citySlug !== null;
  }
}
