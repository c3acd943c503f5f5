import { ChangeDetectionStrategy, Component, signal } from '@angular/core';

import { ThemeColor, UiSize } from '../../../core/constants/ui';
import { InputCheckboxComponent } from '../../checkbox/input-checkbox.component';
import { InputRadioComponent } from '../../radio/input-radio.component';
import { RatingInputComponent } from '../../star-rating/rating-input.component';
import { InputTextareaComponent } from '../../text-area/input-textarea.component';
import { DemoFrameComponent } from '../demo-frame.component';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DemoFrameComponent,
    InputCheckboxComponent,
    InputRadioComponent,
    InputTextareaComponent,
    RatingInputComponent,
  ],
  template: `
    <app-demo-frame title="Fields">
      @for (size of sizes; track size) {
        <app-input-checkbox
          [config]="{ size, label: 'Ticked, ' + size, isChecked: true, color: primary }"
        />
      }
      <app-input-checkbox [config]="{ label: 'Open', subLabel: 'With a line below' }" />
      <app-input-checkbox [config]="{ label: 'Not to be had', disabled: true }" />
      @for (size of sizes; track size) {
        <app-input-radio [config]="{ size, label: 'One of several, ' + size }" />
      }
      <app-rating-input [value]="stars()" (valueChange)="stars.set($event)" />
      <app-rating-input [config]="{ size: 'small', readonly: true }" [value]="4" />
      <app-input-textarea
        [config]="{ name: 'note', placeholder: 'Tell us more', rows: 3, maxlength: 120 }"
        [value]="note()"
        (valueChange)="note.set($event)"
      />
    </app-demo-frame>
  `,
})
export default class FieldsDemo {
  protected readonly primary = ThemeColor.PRIMARY;
  protected readonly sizes = Object.values(UiSize);
  protected readonly stars = signal(3);
  protected readonly note = signal('');
}
