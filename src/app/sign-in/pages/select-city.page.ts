import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { AppStateService } from '../../core/session/app-state.service';
import { IconComponent } from '../../ui/icon/icon.component';
import { CityChoiceComponent } from '../components/city-choice.component';

/** Opens when the app does not know the member's place yet. Choosing a city starts the app session. */
@Component({
  selector: 'app-select-city',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CityChoiceComponent, IconComponent],
  template: `
    <app-city-choice (selected)="start()">
      <app-icon [src]="logo" aria-label="Ovra" />
      <p>Welcome! Desks by the day, meeting rooms by the hour: where would you like to work?</p>
    </app-city-choice>
  `,
  styles: `
    app-icon {
      width: 88px;
      height: 28px;
      margin-top: calc(var(--app-space-6) + var(--ion-safe-area-top, 0px));
    }
    p {
      margin: var(--app-space-3) 0 var(--app-space-6);
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
  `,
})
export default class SelectCityPageComponent {
  private readonly pages = inject(NavController);
  private readonly appState = inject(AppStateService);

  protected readonly logo = CommonIconsUrls.OVRA_LOGO;

  protected start(): void {
    void this.pages.navigateRoot('/tabs/feed');
    this.appState.setIsAppSessionInitialized(true);
  }
}
