import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { NavController } from '@ionic/angular/nav-controller';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { AppStateService } from '../../core/session/app-state.service';
import { cityOf } from '../../core/location/city-of';
import type { SelectedLocation } from '../../core/location/location.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { CityChoice } from '../city-choice';
import { CityListComponent } from '../components/city-list.component';
import { UnsupportedCityProductModalComponent } from '../components/unsupported-city-product.modal';

/** Where the app goes while it knows no place; the choice starts the app session. */
@Component({
  selector: 'app-select-city',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CityListComponent,
    FooterBodyComponent,
    IconComponent,
    IonContent,
    IonFooter,
    IonSpinner,
    UnsupportedCityProductModalComponent,
  ],
  providers: [CityChoice],
  templateUrl: './select-city.page.html',
  styleUrl: '../components/select-city.css',
  styles: `
    app-icon {
      width: 88px;
      height: 28px;
    }
    p {
      margin: var(--app-space-3) 0 var(--app-space-6);
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
  `,
})
export default class SelectCityPageComponent {
  protected readonly logo = CommonIconsUrls.OVRA_LOGO;
  protected readonly choice = inject(CityChoice);
  private readonly pages = inject(NavController);
  private readonly appState = inject(AppStateService);

  protected confirm(): void {
    this.choice.confirm((location) => {
      void this.apply(location);
    });
  }

  /** The page takes the city of a detected place, not the locality. */
  protected async takeDetected(detected: SelectedLocation): Promise<void> {
    const city = { ...cityOf(detected), coordinates: detected.coordinates };
    if (await this.apply(city)) {
      this.choice.tellServer(city.slug);
    }
  }

  /** Home without a place would stay empty. */
  private async apply(location: SelectedLocation): Promise<boolean> {
    const isStored = (await this.choice.store(location)) !== null;
    if (isStored) {
      void this.pages.navigateRoot('/tabs/feed');
      this.appState.setIsAppSessionInitialized(true);
    }
    return isStored;
  }
}
