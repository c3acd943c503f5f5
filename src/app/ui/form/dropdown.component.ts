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
    <ng-container [formGroup]="form()">
      <ion-select
        mode="md"
        [formControlName]="field().name"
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
    </ng-container>
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: var(--row-gap, 0);
    }
    ion-select {
      --padding-start: 0;
      --padding-end: 0;
      --highlight-height: 0;
      min-height: 48px;
      border-bottom: 1px solid var(--app-line-control);
      font: 400 1rem/1.5 var(--app-font);
      color: var(--app-ink);
    }
    ::part(container),
    ::part(text),
    ::part(placeholder) {
      flex: 1;
    }
    ::part(placeholder) {
      opacity: 1;
      color: var(--app-ink-3);
    }
    ::part(icon) {
      color: var(--app-ink-2);
    }
  `,
})
export class DropdownComponent {
  readonly field = input.required<FormFieldConfig>();
  readonly form = input.required<FormGroup>();
}
