import { ChangeDetectionStrategy, Component, computed, input, viewChild } from '@angular/core';
import type { FormGroup } from '@angular/forms';

import { ButtonComponent } from '../button/button.component';
import { getFooterButtonConfig } from '../footer/footer-button-config';
import type { FormFieldConfig } from '../form/form.model';
import { FormsComponent } from '../form/form.component';
import { PageComponent } from '../page/page.component';

/** A page that asks for one thing: a title, a few words, the form, and one button that sends it. */
@Component({
  selector: 'app-form-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, FormsComponent, PageComponent],
  template: `
    <app-page class="white" [heading]="heading()">
      <div class="body">
        <ng-content />
        @if (isLoading()) {
          <div class="skeleton">
            @for (field of fields(); track field.name) {
              <i style="height: 48px"></i>
            }
          </div>
        } @else {
          <app-forms
            [fields]="fields()"
            [form]="form()"
            (enterClicked)="submit(isCheckedOnEnter())"
          />
        }
        <ng-content select="[below]" />
      </div>
      <app-button footer [field]="button()" [form]="form()" [action]="action()" />
    </app-page>
  `,
  styles: `
    .body {
      padding: 0 var(--app-space-4) var(--app-space-6);
    }
  `,
  host: { class: 'ion-page' },
})
export class FormPageComponent {
  readonly heading = input('');
  readonly fields = input.required<readonly FormFieldConfig[]>();
  readonly form = input.required<FormGroup>();
  /** Whether the values of the fields are still loading. */
  readonly isLoading = input(false);
  readonly buttonLabel = input.required<string>();
  readonly action = input.required<() => Promise<unknown>>();
  /** Whether Enter sends only a valid form. When false, it also sends an invalid one, and the server checks it. */
  readonly isCheckedOnEnter = input(true);

  private readonly submitButton = viewChild.required(ButtonComponent);

  protected readonly button = computed(() =>
    getFooterButtonConfig({ label: this.buttonLabel(), disabled: this.isLoading() }),
  );

  /** Sends the form if it is valid or `isChecked` is false. Pages call this for Enter in fields of their own. */
  submit(isChecked = true): void {
    if (this.form().valid || !isChecked) {
      void this.submitButton().runAction();
    }
  }
}
