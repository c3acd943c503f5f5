import { ChangeDetectionStrategy, Component, inject, output, viewChild } from '@angular/core';

import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { ButtonFill } from '../../core/constants/ui';
import { ButtonRowComponent } from '../../ui/button/button-row.component';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { FormsComponent } from '../../ui/form/form.component';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { keepTyped } from '../../ui/form/typed-fields';
import { SheetComponent } from '../../ui/sheet/sheet.component';
import { ActivationCodeResendErrorMessages, teamErrorText } from '../team-error-messages';
import { TeamTavloService } from './team-tavlo.service';

/** Asks for an e-mail address, to send the activation code again. */
@Component({
  selector: 'app-resend-activation-code-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, ButtonRowComponent, FormsComponent, SheetComponent],
  template: `
    <app-sheet
      heading="Please enter your company email id to get the activation code"
      (closed)="closed.emit($event.data === true)"
    >
      <app-forms [fields]="fields" [form]="form" (enterClicked)="button.tap($event)" />
      <p>Or you may request your team admin to resend the invite to you</p>
      <app-button-row sheetFooter>
        <app-button [field]="cancelButton" (btnClick)="sheet().close(false)" />
        <app-button #button [field]="resendButton" [form]="form" [action]="handleResendBtnClick" />
      </app-button-row>
    </app-sheet>
  `,
  styles: `
    p {
      margin: var(--app-space-4) 0 0;
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
  `,
})
export class ResendActivationCodeModalComponent {
  /** Emits whether the code was sent again. */
  readonly closed = output<boolean>();

  private readonly teams = inject(TeamTavloService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  protected readonly sheet = viewChild.required(SheetComponent);

  protected readonly fields = [
    { ...inject(FormfieldsService).getEmailFieldConfig(), label: 'Enter your company email' },
  ];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  private readonly endDraft = keepTyped(this.form, 'company e-mail');
  protected readonly cancelButton = getFooterButtonConfig({
    label: 'Cancel',
    fill: ButtonFill.OUTLINE,
  });
  protected readonly resendButton = getFooterButtonConfig({ label: 'Resend' });

  protected readonly handleResendBtnClick = (): Promise<void> => {
    const { email } = this.form.value as { email: string };
    return this.saver.save(this.teams.resendActivationCode(email), {
      saved: () => {
        this.endDraft();
        return this.sheet().close(true);
      },
      refused: (reply) => {
        const code = reply?.errors?.[0]?.errorCode;
        void this.global.presentToast(teamErrorText(ActivationCodeResendErrorMessages, code), true);
      },
    });
  };
}
