import {
  ChangeDetectionStrategy,
  Component,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';

import { type CityReference, LocationSupportErrorCode } from '../../core/location/location.model';
import { modalController } from '../../core/overlays/modal-controller';
import { ButtonComponent } from '../../ui/button/button.component';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';

export interface UnsupportedCityProductModalConfig {
  city: CityReference;
  errorCode?: LocationSupportErrorCode;
}

const DESCRIPTION =
  'Adjust your filters or contact Ovra Experts to find options that suit your requirement';

/** Opens when a place is not served. Leads to a form where the member can describe what they need. */
@Component({
  selector: 'app-unsupported-city-product-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, FullScreenModalComponent, IonContent],
  template: `
    <app-full-screen-modal
      #modal
      heading="Explore or Connect with us"
      (closed)="onDismissModal.emit()"
    >
      <ion-content>
        @if (text(); as text) {
          <h2>{{ text.heading }}</h2>
          <p>{{ text.description }}</p>
        }
        <app-button [field]="button" (btnClick)="openLeadForm(modal)">
          Share requirement with Ovra Experts
        </app-button>
      </ion-content>
    </app-full-screen-modal>
  `,
  styles: `
    ion-content {
      --padding-top: var(--app-space-4);
      --padding-start: var(--app-space-4);
      --padding-end: var(--app-space-4);
    }
    h2 {
      margin: 0 0 var(--app-space-2);
      font: var(--app-type-title);
      color: var(--ion-color-secondary);
    }
    p {
      margin: 0 0 var(--app-space-6);
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
  `,
})
export class UnsupportedCityProductModalComponent {
  readonly config = input<UnsupportedCityProductModalConfig | null>();
  readonly onDismissModal = output();

  private readonly pages = inject(NavController);
  private readonly injector = inject(Injector);
  protected readonly button = {
    color: 'primary',
    size: 'large',
    fill: 'solid',
    expand: 'block',
  } as const;

  /** Keeps the last text when `config` becomes empty. */
  protected readonly text = linkedSignal<
    UnsupportedCityProductModalConfig | null | undefined,
    { heading: string; description: string } | null
  >({
    source: this.config,
    computation: (config, previous) => (config ? textFor(config) : (previous?.value ?? null)),
  });

  protected async openLeadForm(modal: FullScreenModalComponent): Promise<void> {
    // The form is about the city of this modal, even if another city is selected in the app.
    const state = { city: this.config()?.city };
    await this.pages.navigateForward('/office-solution/lead', { state });
    await modal.close();
    // Close all other modals too, because they would cover the form.
    const modals = modalController(this.injector);
    while (await (await modals.getTop())?.dismiss());
  }
}

function textFor({ city, errorCode }: UnsupportedCityProductModalConfig) {
  switch (errorCode) {
    case LocationSupportErrorCode.CITY_NOT_SUPPORTED:
      return { heading: 'Sorry, we are not operational in your city', description: DESCRIPTION };
    case LocationSupportErrorCode.PRODUCT_NOT_SUPPORTED:
      return {
        heading: `Sorry, Tavlo Pass is not available in ${city.name}`,
        description: DESCRIPTION,
      };
    default:
      return null;
  }
}
