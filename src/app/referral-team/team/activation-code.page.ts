/*
 * Takes the activation code from a one-field form and sends it to join the company's team account.
 * When the save succeeds, the stored draft is ended and the member gets either a welcome modal
 * that leads to the feed or a short toast. Beside this, a sheet lets the member ask for the code
 * again; if it reports that an e-mail was sent, a countdown replaces the resend button until it
 * reaches zero.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';

import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonExpand, ButtonFill, FontWeight } from '../../core/constants/ui';
import { resendCountdown } from '../../core/time/resend-countdown';
import { ButtonComponent } from '../../ui/button/button.component';
import { FormPageComponent } from '../../ui/form-page/form-page.component';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { keepTyped } from '../../ui/form/typed-fields';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { ResendActivationCodeModalComponent } from './resend-activation-code.modal';
import { TeamTavloService } from './team-tavlo.service';

/** Joins a company's team account with the code that the member has received by e-mail. */
@Component({
  selector: 'app-add-team-activation-code',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, FormPageComponent, ResendActivationCodeModalComponent],
  template: `
    <app-form-page
      heading="Enter activation code"
      buttonLabel="Activate Team Tavlo Pass"
      [fields]="fields"
      [form]="form"
      [action]="onSubmitActivationCode"
    >
      <p>
        We have sent a unique code to your company email to activate the Team Tavlo Pass Account
      </p>
      <div below>
        <p><strong>The activation code is case sensitive</strong></p>
        <p>
          If you do not see the email in a few minutes, check your spam folder or click on resend
          link
        </p>
        @if (secondsLeft()) {
          <p role="timer">
            Didn’t receive the code? <strong>Resend in {{ secondsLeft() }} secs</strong>
          </p>
        } @else {
          <app-button [field]="resendButton" (btnClick)="isSheetOpen.set(true)" />
        }
      </div>
    </app-form-page>
    @if (isSheetOpen()) {
      <app-resend-activation-code-modal (closed)="onResent($event)" />
    }
  `,
  styles: `
    [below] {
      margin-top: var(--app-space-4);
    }
    p {
      margin: 0 0 var(--app-space-4);
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
    strong {
      font: var(--app-type-label);
      color: var(--app-ink);
    }
  `,
})
export default class AddTeamActivationCodeComponent {
  private readonly teams = inject(TeamTavloService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly pages = inject(NavController);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The order of these three fields matters: the form is built from the field configs, and
   * keepTyped needs the finished form.
   */
  protected readonly fields = [inject(FormfieldsService).getActivationCodeFieldConfig()];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  /**
   * Holds the function that ends the draft. It is called only after the code was saved, so a
   * failed attempt does not end the draft.
   */
  private readonly endDraft = keepTyped(this.form, 'activation code');
  protected readonly isSheetOpen = signal(false);
  /**
   * Zero means that no countdown is running, and the template then offers the resend button. Any
   * other value shows the remaining seconds instead.
   */
  protected readonly secondsLeft = signal(0);
  protected readonly resendButton = {
    label: 'Resend code',
    expand: ButtonExpand.BLOCK,
    fill: ButtonFill.CLEAR,
    fontWeight: FontWeight.BOLD,
  };

  /**
   * An arrow function in a field, because the template hands it to the form page as a value and it
   * must keep its this. The cast is not checked at run time: the control has to be called
   * activationcode and hold a string, since trim is called on it. ' Ab12 ' is sent as 'Ab12', with
   * upper and lower case kept because the code is case sensitive.
   */
  protected readonly onSubmitActivationCode = (): Promise<void> => {
    const { activationcode: code } = this.form.value as { activationcode: string };
    // A code that is copied from the e-mail may have spaces around it.
    return this.saver.save(this.teams.verifyActivationCode(code.trim()), {
      saved: ({ data }) => {
        this.endDraft();
        const company = data?.corporate?.name;
        if (company) {
          // The modal's heading contains the company's name, so it is used only when the reply has
          // one.
          this.welcome(company);
        } else {
          void this.global.presentToast('Your Team Tavlo Pass is active', true);
        }
      },
      closable: false,
      signedOut: 'Sign in again to join the team.',
    });
  };

  /**
   * The sheet closes in either case. Without a sent e-mail no countdown starts, so the button
   * stays and the member can try again at once.
   */
  protected onResent(isEmailSent: boolean): void {
    this.isSheetOpen.set(false);
    if (isEmailSent) {
      // This runs from an event, outside an injection context, so takeUntilDestroyed needs the
      // DestroyRef that was injected earlier. It stops the countdown when the page is destroyed.
      resendCountdown()
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe((seconds) => {
          this.secondsLeft.set(seconds);
        });
    }
  }

  private welcome(company: string): void {
    this.statusModal.setAndOpen({
      config: {
        iconUrl: CommonIconsUrls.SUCCESS_CONFETTI,
        heading: `Yay! You have joined ${company}'s Team Tavlo account!`,
        description:
          'You can start exploring nearby workspaces. We hope you enjoy working from new locations',
        buttonConfigs: [{ label: 'Explore Workspaces' }],
      },
      // navigateRoot makes the feed the new root of the navigation stack, so going back does not
      // lead to the activation form again.
      onClose: () => {
        void this.pages.navigateRoot('/tabs/feed');
      },
    });
  }
}
