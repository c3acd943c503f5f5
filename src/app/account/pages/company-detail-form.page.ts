import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LatestRequest } from '../../core/api/latest-request';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { GstErrorMessages, gstRefusalText } from '../../core/profile/gst-error-messages';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { FormPageComponent } from '../../ui/form-page/form-page.component';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { fillUntouched, keepTyped } from '../../ui/form/typed-fields';

/** Edits the company's legal name, which all GST entries of the member share. */
@Component({
  selector: 'app-company-detail-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormPageComponent],
  template: `
    <app-form-page
      heading="Edit Company Legal Name"
      buttonLabel="Confirm"
      [fields]="fields"
      [form]="form"
      [isLoading]="request.isLoading()"
      [action]="save"
    />
  `,
})
export default class CompanyDetailFormComponent {
  private readonly profile = inject(UserProfileService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly leave = leaveOnce();

  protected readonly request = new LatestRequest();
  protected readonly fields = [
    {
      ...inject(FormfieldsService).getCompanyFieldConfig(),
      label: 'Enter Company Legal Name',
      autofocus: true,
    },
  ];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  private readonly endDraft = keepTyped(this.form, 'company');

  constructor() {
    this.request.send(this.profile.getUserCompanyDetail(), {
      // The member may not have entered a company yet.
      next: ({ data }) => {
        fillUntouched(this.form, { companyName: data?.company?.name ?? '' });
      },
      error: () => {
        void this.global.presentToast('Something went wrong while fetching company details');
        this.leave();
      },
    });
  }

  protected readonly save = (): Promise<void> => {
    const { companyName } = this.form.value as { companyName: string };
    const request = { company: { name: companyName } };
    return this.saver.save(this.profile.updateGstCompanyDetails(request), {
      saved: () => {
        this.endDraft();
        void this.global.presentToast('Company legal name updated successfully', true);
        this.leave();
      },
      refused: (reply) => {
        const failed = GstErrorMessages.gstCompanyUpdate;
        void this.global.presentToast(reply ? gstRefusalText(reply, failed) : failed);
      },
    });
  };
}
