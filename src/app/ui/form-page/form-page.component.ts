import { ChangeDetectionStrategy, Component, computed, input, viewChild } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';

import { ButtonComponent } from '../button/button.component';
import { FooterBodyComponent } from '../footer/footer-body.component';
import { getFooterButtonConfig } from '../footer/footer-button-config';
import type { FormFieldConfig } from '../form/form.model';
import { FormsComponent } from '../form/form.component';
import { HeaderComponent } from '../header/header.component';
import { SecondaryHeaderComponent } from '../header/secondary-header.component';

/** A page that asks for one thing: a title, a few words, the form, and one button that sends it. */
@Component({
  selector: 'app-form-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    FooterBodyComponent,
    FormsComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    SecondaryHeaderComponent,
  ],
  template: `
    <ion-header class="ion-no-border"><app-header [config]="header()" /></ion-header>
    <ion-content>
      <app-secondary-header [config]="header()" />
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
    </ion-content>
    <ion-footer class="ion-no-border">
      <app-footer-body>
        <app-button [field]="button()" [form]="form()" [action]="action()" />
      </app-footer-body>
    </ion-footer>
  `,
  styles: `
    /* The page around it lays out header, content and footer. */
    :host {
      display: contents;
    }
    .body {
      padding: 0 var(--app-space-4) var(--app-space-6);
    }
  `,
})
export class FormPageComponent {
  readonly heading = input('');
  readonly fields = input.required<readonly FormFieldConfig[]>();
  readonly form = input.required<FormGroup>();
  /** What the fields hold is still on its way. */
  readonly isLoading = input(false);
  readonly buttonLabel = input.required<string>();
  readonly action = input.required<() => Promise<unknown>>();
  /** Whether Enter sends only what the form finds right; else the server decides. */
  readonly isCheckedOnEnter = input(true);

  private readonly submitButton = viewChild.required(ButtonComponent);

  protected readonly header = computed(() => ({ title: this.heading() }));
  protected readonly button = computed(() =>
    getFooterButtonConfig({ label: this.buttonLabel(), disabled: this.isLoading() }),
  );

  /** Also for what the page puts between title and form. */
  submit(isChecked = true): void {
    if (this.form().valid || !isChecked) {
      void this.submitButton().act();
    }
  }
}
