import {
  ChangeDetectionStrategy,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  input,
  output,
} from '@angular/core';
import { type FormGroup, ReactiveFormsModule } from '@angular/forms';
import { defineCustomElement as defineList } from '@ionic/core/components/ion-select.js';
import { defineCustomElement as defineOption } from '@ionic/core/components/ion-select-option.js';

import type { FormFieldConfig } from './form.model';
import { SelectValueDirective } from './select-value.directive';

// Use the plain elements, because `IonSelect` from `@ionic/angular` would add 230 kB to every start of the app.
defineList();
defineOption();

@Component({
  selector: 'app-dropdown',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ReactiveFormsModule, SelectValueDirective],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <ng-container [formGroup]="form()">
      <ion-select
        mode="md"
        [formControlName]="field().name"
        [label]="field().label"
        [interface]="field().interface ?? 'action-sheet'"
        [interfaceOptions]="{ header: field().label, size: 'cover', ...field().interfaceOptions }"
        [multiple]="field().multiple ?? false"
        (ionFocus)="focus.emit()"
        (ionBlur)="blur.emit()"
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
      outline: none;
    }
    .has-focus {
      border-color: var(--ion-color-primary);
      box-shadow: 0 1px 0 var(--ion-color-primary);
    }
    ::part(container),
    ::part(text),
    ::part(label) {
      flex: 1;
    }
    ::part(label) {
      position: absolute;
      max-width: calc(100% - 1.5rem);
      color: var(--app-ink-3);
    }
    .has-value::part(label) {
      max-width: none;
      bottom: calc(50% + 0.75rem);
      font: var(--app-type-tag);
      font-weight: 400;
    }
    ::part(icon) {
      color: var(--app-ink-2);
    }
  `,
})
export class DropdownComponent {
  readonly field = input.required<FormFieldConfig>();
  readonly form = input.required<FormGroup>();
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly focus = output();
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly blur = output();
}
