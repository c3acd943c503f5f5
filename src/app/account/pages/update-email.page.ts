import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { VerifyEmailPageType } from '../verify-email-page-type';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { UserDetailService } from '../../core/profile/user-detail.service';
import { FormPageComponent } from '../../ui/form-page/form-page.component';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { keepTyped } from '../../ui/form/typed-fields';
import { emailUpdateErrorText } from '../account-messages';

/** Changes the e-mail address of the member's individual account. */
@Component({
  selector: 'app-update-email',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormPageComponent],
  template: `
    <app-form-page
      heading="Update your Tavlo Pass Email"
      buttonLabel="Update"
      [fields]="fields"
      [form]="form"
      [isCheckedOnEnter]="false"
      [action]="handleSubmitClick"
    >
      <p>
        After successful verification, all Ovra communication will be through the new email address.
      </p>
    </app-form-page>
  `,
  styles: `
    p {
      margin: 0 0 var(--app-space-4);
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
  `,
})
export default class UpdateEmailPage {
  private readonly userDetails = inject(UserDetailService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);

  protected readonly fields = [
    {
      ...inject(FormfieldsService).getEmailFieldConfig(),
      label: 'Enter new email address',
      autofocus: true,
    },
  ];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  private readonly endDraft = keepTyped(this.form, 'new email');

  protected readonly handleSubmitClick = (): Promise<void> =>
    this.saver.save(this.userDetails.updateEmail(this.form.value as { email: string }), {
      saved: () => {
        this.endDraft();
        return this.pages.navigateForward('/account/user-profile/verify-email', {
          queryParams: { pageType: VerifyEmailPageType.VERIFY_NEW_EMAIL_PAGE },
          // Back must not lead to this form, because the server would refuse the address that it has just saved.
          replaceUrl: true,
        });
      },
      refused: (reply) =>
        this.global.presentToast(emailUpdateErrorText(reply?.errors?.[0]?.errorCode), true),
    });
}
