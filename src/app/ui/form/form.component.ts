import {
  ChangeDetectionStrategy,
  Component,
  effect,
  input,
  output,
  untracked,
  viewChildren,
} from '@angular/core';
import { type FormGroup, ReactiveFormsModule } from '@angular/forms';

import { DropdownComponent } from './dropdown.component';
import type { FormFieldConfig } from './form.model';
import { InputComponent } from './input.component';

/** Draws a form from the records in `fields`. Its values are in `form`. */
@Component({
  selector: 'app-forms',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DropdownComponent, InputComponent, ReactiveFormsModule],
  template: `
    <form [formGroup]="form()" (keyup.enter)="submit($event)" (submit)="$event.preventDefault()">
      @for (field of fields(); track field.name) {
        @if (field.fieldType === 'DROPDOWN') {
          @defer (on immediate) {
            <app-dropdown
              [field]="field"
              [form]="form()"
              (focus)="focus.emit()"
              (blur)="blur.emit()"
            />
          }
        } @else {
          <app-input [field]="field" [form]="form()" (focus)="focus.emit()" (blur)="blur.emit()" />
        }
      }
    </form>
  `,
  styles: `
    /* The error message of a field appears in this gap. If it fits there, nothing below it moves. */
    :not(:last-child) {
      --row-gap: var(--app-space-6);
    }
  `,
})
export class FormsComponent {
  readonly fields = input.required<readonly FormFieldConfig[]>();
  readonly form = input.required<FormGroup>();
  /** Written into the form once. Later values are ignored. */
  readonly prefilledFormData = input<object>();
  /** Written into the form each time this record or the form is replaced. */
  readonly onSelectFillData = input<object>();
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly focus = output();
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly blur = output();
  readonly enterClicked = output<Event>();

  private readonly inputs = viewChildren(InputComponent);
  private isPrefilled = false;

  constructor() {
    effect(() => {
      const data = this.prefilledFormData();
      if (data && !this.isPrefilled) {
        this.isPrefilled = true;
        untracked(this.form).patchValue(data);
      }
    });
    effect(() => {
      const form = this.form();
      const data = this.onSelectFillData();
      if (data) {
        untracked(() => {
          form.patchValue(data);
        });
      }
    });
  }

  /** Handles Enter in a one-line field: leaves the field. If its text is valid, moves to the first invalid field. */
  protected submit(event: Event): void {
    if (event.target instanceof HTMLInputElement) {
      const left = this.inputs().find((input) => input.hasFocus());
      event.target.blur();
      const missing = this.inputs().filter(({ field }) => this.form().get(field().name)?.invalid);
      if (left && !missing.includes(left)) {
        missing[0]?.goTo();
      }
      this.enterClicked.emit(event);
    }
  }
}
