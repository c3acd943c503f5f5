import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { type FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonSelect, IonSelectOption } from '@ionic/angular';

import type { FormFieldConfig } from './form.model';

/** A selection list. */
@Component({
  selector: 'app-dropdown',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonSelect, IonSelectOption, ReactiveFormsModule],
  template: `
    <ion-select
      mode="md"
      [formControl]="$any(form().get(field().name))"
      [placeholder]="field().label"
      [attr.aria-label]="field().label"
      [interface]="field().interface ?? 'action-sheet'"
      [interfaceOptions]="field().interfaceOptions ?? {}"
      [multiple]="field().multiple ?? false"
    >
      @for (option of field().options; track option.value) {
        <ion-select-option [value]="option.value">{{ option.label }}</ion-select-option>
      }
    </ion-select>
  `,
  styles: `
    ion-select {
      min-height: 48px;
      border-bottom: 1px solid var(--app-line-control);
    }
  `,
})
export class DropdownComponent {
  readonly field = input.required<FormFieldConfig>();
  readonly form = input.required<FormGroup>();
}
