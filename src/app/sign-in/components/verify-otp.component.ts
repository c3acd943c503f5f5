import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { OtpSubmitMode } from '../otp-submit-mode';
import { ButtonComponent } from '../../ui/button/button.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import type { AuthData } from '../auth-page-view';
import { OtpFormFactory } from '../otp-form-factory';
import { OtpSubmission } from '../otp-submission';
import { VerifyOtpFormComponent } from './verify-otp-form.component';

/** The second step of the sign-in page, where the member enters the code. */
@Component({
  selector: 'app-verify-otp',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, FooterBodyComponent, IonContent, IonFooter, VerifyOtpFormComponent],
  providers: [OtpSubmission],
  template: `
    <ion-content>
      <app-verify-otp-form
        [config]="config()"
        (enterClickEvent)="submit($event.mode)"
        (editNumberEvent)="editNumberEvent.emit()"
      />
    </ion-content>
    <ion-footer class="ion-no-border">
      <app-footer-body>
        <app-button [field]="button()" [form]="config().form ?? undefined" (btnClick)="submit()" />
      </app-footer-body>
    </ion-footer>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      padding-top: calc(var(--app-space-8) + var(--ion-safe-area-top, 0px));
    }
  `,
})
export class VerifyOtpPageComponent {
  readonly authData = input.required<AuthData>();
  /** Opens the sign-up for a number that has no account yet. The button shows its loader until the step is open. */
  readonly openSignup = input.required<(authData: AuthData) => Promise<unknown>>();
  readonly editNumberEvent = output();

  private readonly otpForms = inject(OtpFormFactory);
  private readonly submission = inject(OtpSubmission);

  protected readonly config = computed(() => this.otpForms.forNumber(this.authData().phone));
  private readonly baseButton = getFooterButtonConfig({ label: 'Continue' });
  protected readonly button = computed(() => ({
    ...this.baseButton,
    showLoader: this.submission.isRunning(),
  }));

  protected submit(mode: OtpSubmitMode = OtpSubmitMode.MANUAL): void {
    void this.submission.submit(this.config(), mode, () => this.openSignup()(this.authData()));
  }
}
