import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { SaveService } from '../../core/api/save.service';
import { escapeHtml } from '../../core/common/escape-html';
import { FormPageComponent } from '../../ui/form-page/form-page.component';
import { FormFieldType } from '../../ui/form/form.model';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { keepTyped } from '../../ui/form/typed-fields';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { TeamTavloService } from './team-tavlo.service';

interface CompanyContact {
  referPersonName: string;
  referPersonPhone: string;
  referPersonEmail: string;
  companyName: string;
  teamsize?: string;
}

/** Asks for a contact at a company that may want a team account. */
@Component({
  selector: 'app-refer-company',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormPageComponent],
  template: `
    <app-form-page
      heading="Share company details"
      buttonLabel="Submit Details"
      [fields]="fields"
      [form]="form"
      [action]="onDone"
    >
      <p>
        Enter contact details of any relevant person we can get in touch with to onboard your
        company.
      </p>
    </app-form-page>
  `,
  styles: `
    p {
      margin: 0 0 var(--app-space-6);
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
  `,
})
export default class ReferCompanyComponent {
  private readonly teams = inject(TeamTavloService);
  private readonly saver = inject(SaveService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly pages = inject(NavController);
  private readonly formFields = inject(FormfieldsService);

  protected readonly fields = [
    {
      ...this.formFields.getNameFieldConfig(),
      name: 'referPersonName',
      label: 'Enter name',
      autofocus: true,
    },
    {
      ...this.formFields.getPhoneFieldConfig(),
      name: 'referPersonPhone',
      label: 'Enter phone number',
    },
    { ...this.formFields.getEmailFieldConfig(), name: 'referPersonEmail', label: 'Enter email' },
    {
      ...this.formFields.getCompanyFieldConfig(),
      name: 'companyName',
      label: 'Enter company name',
    },
    {
      name: 'teamsize',
      fieldType: FormFieldType.DROPDOWN,
      label: 'Select Team Size',
      options: ['1-10', '10-50', '50+'].map((size) => ({ label: size, value: size })),
    },
  ];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  private readonly endDraft = keepTyped(this.form, 'referred company');

  protected readonly onDone = (): Promise<void> => {
    const contact = this.form.value as CompanyContact;
    const { companyName } = contact;
    return this.saver.save(
      this.teams.referCompanyandGenerateLead({
        name: contact.referPersonName,
        phone: contact.referPersonPhone,
        email: contact.referPersonEmail,
        companyName,
        ...(contact.teamsize && { teamSize: contact.teamsize }),
      }),
      {
        saved: () => {
          this.endDraft();
          this.statusModal.setAndOpen({
            config: {
              heading: 'Thank You',
              description: `Thank you for referring the company ${escapeHtml(companyName)}. We will reach out to the company's admin or HR Team to onboard them on the Team Tavlo Pass.`,
              buttonConfigs: [{ label: 'Done' }],
            },
            onClose: () => {
              void this.pages.navigateRoot('/tabs/feed');
            },
          });
        },
        closable: false,
        signedOut: 'The company details were not sent. Sign in again to send them.',
      },
    );
  };
}
