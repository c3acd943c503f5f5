import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

@Component({
  selector: 'app-spinner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonSpinner],
  template: `<ion-spinner [name]="name()" color="dark" aria-label="Loading" />`,
})
export class SpinnerComponent {
  readonly name = input<IonSpinner['name']>('crescent');
}
