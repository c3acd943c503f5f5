import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';

import { LocationService } from '../../catalogue/location.service';
import { LatestRequest } from '../../core/api/latest-request';
import { isGoodReply } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { ProductType } from '../../core/constants/product-type';
import { cityOf } from '../../core/location/city-of';
import type { CityReference } from '../../core/location/location.model';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { UserService } from '../../core/session/user.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { InputCheckboxComponent } from '../../ui/checkbox/input-checkbox.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { FormsComponent } from '../../ui/form/form.component';
import { type DropdownOption, type FormFieldConfig, FormFieldType } from '../../ui/form/form.model';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { fillUntouched, keepTyped } from '../../ui/form/typed-fields';
import { PageComponent } from '../../ui/page/page.component';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { LeadFormErrorMessages } from '../support-error-messages';
import {
  type OfficeSolutionLead,
  OfficeSolutionLeadService,
  type OfficeSolutionProduct,
} from './office-solution-lead.service';

const ALL = 'ALL';

type LeadForm = Pick<OfficeSolutionLead, 'name' | 'phone' | 'email'> & {
  locality?: string[] | null;
  companyName?: string;
  teamsize?: string;
};

/** Asks which office solutions are needed, then for contact details. */
@Component({
  selector: 'app-office-solutions-lead',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, FormsComponent, InputCheckboxComponent, PageComponent],
  template: `
    <app-page heading="Other Office Solutions">
      <div class="body">
        <p>
          Please select the office solutions you are interested in and fill in your details so we
          can get back to you!
        </p>
        @if (isFormShown()) {
          <app-forms [fields]="fields()" [form]="form" />
        } @else {
          @for (solution of solutions(); track solution.productKey) {
            @let isChecked = chosen().includes(solution.productKey);
            <app-input-checkbox
              class="card"
              [class.chosen]="isChecked"
              [config]="{ isChecked }"
              (callback)="toggle(solution.productKey)"
              (click)="toggle(solution.productKey)"
            >
              <span>
                <strong>{{ solution.title }}</strong>
                <small>{{ solution.description }}</small>
              </span>
            </app-input-checkbox>
          } @empty {
            @if (request.isLoading()) {
              <div class="skeleton"><i></i><i></i><i></i><i></i></div>
            }
          }
        }
      </div>

      @if (isFormShown()) {
        <app-button
          footer
          [field]="doneButton"
          [form]="form"
          [ignoresEarlyTaps]="true"
          [action]="submit"
        />
      } @else {
        <app-button footer [field]="continueButton()" (btnClick)="goOn()" />
      }
    </app-page>
  `,
  styles: `
    .chosen {
      background: var(--app-wash-primary);
      box-shadow: 0 0 0 1px var(--ion-color-primary);
    }
    strong,
    small {
      display: block;
    }
    strong {
      font: var(--app-type-name);
    }
    small {
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
  styleUrl: '../support.css',
})
export default class OfficeSolutionsLeadComponent {
  private readonly leads = inject(OfficeSolutionLeadService);
  private readonly places = inject(LocationService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly leave = leaveOnce();
  private readonly formFields = inject(FormfieldsService);
  private readonly location = inject(SelectedLocationService).selected;
  /** Set if a notice about an unsupported city led to this page. The request is then about that city. */
  private readonly unservedCity = inject(Router).currentNavigation()?.extras.state?.['city'] as
    CityReference | undefined;
  private readonly city = computed(() => {
    const location = this.location();
    return this.unservedCity ?? (location && cityOf(location));
  });

  protected readonly request = new LatestRequest();
  private readonly localitiesRequest = new LatestRequest();
  /** The chosen solutions. Empty until the member continues to the form. */
  private readonly requirements = signal<readonly string[]>([]);
  protected readonly isFormShown = computed(() => this.requirements().length > 0);
  protected readonly solutions = signal<readonly OfficeSolutionProduct[]>([]);
  protected readonly chosen = signal<readonly string[]>([]);
  private readonly localities = signal<readonly DropdownOption[]>([]);
  protected readonly fields = computed((): FormFieldConfig[] => [
    { ...this.formFields.getNameFieldConfig(), label: 'Name', isOwnName: true, autofocus: true },
    { ...this.formFields.getPhoneFieldConfig(), label: 'Mobile No.', prefix: '+91 ' },
    { ...this.formFields.getEmailFieldConfig(), label: 'Email ID' },
    {
      name: 'locality',
      fieldType: FormFieldType.DROPDOWN,
      label: 'Locations (Optional)',
      interface: 'alert',
      multiple: true,
      options: [...this.localities()],
    },
    {
      ...this.formFields.getCompanyFieldConfig({ required: false }),
      name: 'companyName',
      label: 'Company Name (Optional)',
      validations: [],
    },
    {
      name: 'teamsize',
      fieldType: FormFieldType.DROPDOWN,
      label: 'Company Size (Optional)',
      interface: 'popover',
      options: ['1-10', '10-50', '50+'].map((size) => ({ label: size, value: size })),
    },
  ]);
  protected readonly form = inject(FormService).createFormGroup(this.fields());
  private readonly endDraft = keepTyped(this.form, 'office request');
  protected readonly continueButton = computed(() =>
    getFooterButtonConfig({ label: 'Continue', disabled: !this.chosen().length }),
  );
  protected readonly doneButton = getFooterButtonConfig({ label: 'Done' });

  constructor() {
    const user = inject(UserService).getUserValue();
    fillUntouched(this.form, {
      name: user?.name,
      phone: user && String(user.phone),
      email: user?.email,
    });
    const locality = this.form.get('locality');
    locality?.valueChanges.pipe(takeUntilDestroyed()).subscribe((ids: string[] | null) => {
      if (ids && ids.length > 1 && ids.includes(ALL)) {
        locality.setValue([ALL]);
      }
    });
    whenShown(this.city, ({ _id, slug }) => {
      this.request.send(this.leads.getProductListForLeadForm(slug), {
        next: (reply) => {
          this.solutions.set((isGoodReply(reply) && reply.data.items) || []);
        },
        error: this.leave,
      });
      this.localitiesRequest.send(
        this.places.getPopularLocation(_id, slug, ProductType.INDIVIDUAL),
        {
          next: (localities) => {
            this.localities.set([
              { label: 'All', value: ALL },
              ...localities.map(({ name, _id: value }) => ({ label: name, value })),
            ]);
          },
        },
      );
    });
  }

  protected toggle(key: string): void {
    this.chosen.update((keys) =>
      keys.includes(key) ? keys.filter((other) => other !== key) : [...keys, key],
    );
  }

  protected goOn(): void {
    const offered = this.solutions().map(({ productKey }) => productKey);
    this.requirements.set(offered.filter((key) => this.chosen().includes(key)));
    // If the city has changed, the new one may not offer any of the chosen solutions.
    if (!this.isFormShown()) {
      void this.global.presentToast(LeadFormErrorMessages.noProductSelected);
    }
  }

  protected readonly submit = (): Promise<void> => {
    const { locality, companyName, teamsize, ...contact } = this.form.value as LeadForm;
    const lead: OfficeSolutionLead = {
      ...contact,
      ...(teamsize && { teamSize: teamsize }),
      ...(companyName && { companyName }),
      locality: locality?.includes(ALL) ? [] : (locality ?? []),
      citySlug: this.city()?.slug ?? '',
      leadRequirements: this.requirements(),
    };
    return this.saver.save(this.leads.submitOfficeSolutionLeadForm(lead), {
      saved: () => {
        this.endDraft();
        this.statusModal.setAndOpen({
          config: {
            heading: 'Thanks for your inputs!',
            description: 'Our team will reach out to you soon for your requirements',
            buttonConfigs: [{ label: 'Done' }],
          },
          onClose: this.leave,
        });
      },
      refused: (reply) => {
        if (reply) {
          void this.global.presentToast(LeadFormErrorMessages.leadFormSubmission);
        }
      },
      signedOut: 'Your request was not sent. Sign in again to send it.',
    });
  };
}
