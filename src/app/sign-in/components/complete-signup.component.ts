import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { AuthService } from '../../core/session/auth.service';
import type { AuthData } from '../auth-page-view';
import { SignupFormComponent, type SignupResult } from './signup-form.component';

/** The last step of the sign-in page, for a phone number that has no account yet. */
@Component({
  selector: 'app-complete-signup',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, SignupFormComponent],
  template: `
    <ion-content>
      <app-signup-form
        [config]="authData()"
        (signupSuccessEvent)="finish($event)"
        (signupFailureEvent)="reportFailure($event)"
        (editNumberEvent)="editNumberEvent.emit()"
      />
    </ion-content>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      padding-top: calc(var(--app-space-8) + var(--ion-safe-area-top, 0px));
    }
  `,
})
export class CompleteSignupPageComponent {
  readonly authData = input.required<AuthData>();
  readonly failed = output();
  readonly editNumberEvent = output();
  private readonly auth = inject(AuthService);

  protected finish({ response, profileType }: SignupResult): void {
    if (response.data) {
      void this.auth.postSignUpSuccess(response.data, profileType);
    }
  }

  protected reportFailure(reason: string): void {
    this.auth.postSignupFailure(reason);
    this.failed.emit();
  }
}
