import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { Observable } from 'rxjs';

import { GstAddPageType } from '../../checkout/gst-add-page-type';
import type { ApiResponse } from '../../core/api/api-response.model';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { GstErrorMessages, gstRefusalText } from '../../core/profile/gst-error-messages';
import type { GstDetailRequest } from '../../core/profile/user-profile.model';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { FormPageComponent } from '../../ui/form-page/form-page.component';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { fillUntouched, keepTyped } from '../../ui/form/typed-fields';

interface GstForm {
  gstNumber: string;
  gstAddress: string;
  companyName?: string;
}

const ADDING = {
  heading: 'Add GST Details',
  button: 'Add GST Details',
  saved: 'New GST Details added successfully',
  failed: GstErrorMessages.gstAddition,
};
const EDITING = {
  heading: 'Edit GST Details',
  button: 'Confirm',
  saved: 'GST Details updated successfully',
  failed: GstErrorMessages.gstUpdate,
};

/** Adds a GST entry, or edits one. */
@Component({
  selector: 'app-gst-detail-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormPageComponent],
  template: `
    <app-form-page
      [heading]="texts.heading"
      [buttonLabel]="texts.button"
      [fields]="fields"
      [form]="form"
      [isLoading]="!!gstId && request.isLoading()"
      [action]="save"
    />
  `,
})
export default class GstDetailFormComponent {
  private readonly profile = inject(UserProfileService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly formFields = inject(FormfieldsService);
  private readonly leave = leaveOnce();
  private readonly route = inject(ActivatedRoute).snapshot;

  protected readonly gstId = this.route.paramMap.get('gstId');
  protected readonly texts = this.gstId ? EDITING : ADDING;
  protected readonly request = new LatestRequest();
  protected readonly fields = this.createFields();
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  private readonly endDraft = keepTyped(this.form, `GST ${this.gstId ?? ''}`);

  constructor() {
    if (this.gstId) {
      this.request.send(dataOf(this.profile.getUserGstDetailById(this.gstId)), {
        next: ({ gst }) => {
          fillUntouched(this.form, { ...gst, gstAddress: gst?.address });
        },
        error: () => {
          void this.global.presentToast(GstErrorMessages.gstDetail);
          this.leave();
        },
      });
    }
  }

  protected readonly save = (): Promise<void> =>
    this.saver.save(this.send(this.form.value as GstForm), {
      saved: () => {
        this.endDraft();
        void this.global.presentToast(this.texts.saved, true);
        this.leave();
      },
      refused: (reply) => {
        const { failed } = this.texts;
        void this.global.presentToast(reply ? gstRefusalText(reply, failed) : failed, !reply);
      },
    });

  private send({ companyName, gstAddress: address, ...gst }: GstForm): Observable<ApiResponse> {
    const request: GstDetailRequest = {
      gst: { ...gst, address },
      ...(companyName && { company: { name: companyName } }),
    };
    return this.gstId
      ? this.profile.updateUserGstDetail(this.gstId, request)
      : this.profile.addUserGstDetail(request);
  }

  private createFields() {
    const asksForCompany =
      this.route.queryParamMap.get('pageType') === GstAddPageType.SHOW_COMPANY_DETAILS;
    const [first, ...others] = [
      ...(asksForCompany
        ? [{ ...this.formFields.getCompanyFieldConfig(), label: 'Enter Company Legal Name' }]
        : []),
      this.formFields.getGSTFieldConfig(),
      this.formFields.getGSTAddressFieldConfig(),
    ];
    return [{ ...first, autofocus: true }, ...others];
  }
}
