import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { CityChoiceComponent } from './city-choice.component';

export interface SelectCityModalConfig {
  hideDismiss?: boolean;
}

@Component({
  selector: 'app-select-city-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CityChoiceComponent, FullScreenModalComponent],
  template: `
    <app-full-screen-modal
      #modal
      [hideHeader]="selectCityConfig()?.hideDismiss ?? false"
      (closed)="modalDidDismiss.emit($event)"
    >
      <app-city-choice [keepsLocality]="true" (selected)="modal.close($event)" />
    </app-full-screen-modal>
  `,
})
export class SelectCityModalComponent {
  readonly selectCityConfig = input<SelectCityModalConfig>();
  readonly modalDidDismiss = output<ModalClosing>();
}
