import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';

import { SaveService } from '../../core/api/save.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonExpand, ButtonFill, ThemeColor, UiSize } from '../../core/constants/ui';
import { cityOf } from '../../core/location/city-of';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { UserService } from '../../core/session/user.service';
import { CityDropdownComponent } from '../../sign-in/components/city-dropdown.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { FormsComponent } from '../../ui/form/form.component';
import { type FormFieldConfig, FormFieldType } from '../../ui/form/form.model';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { fillUntouched, keepTyped } from '../../ui/form/typed-fields';
import { IconComponent } from '../../ui/icon/icon.component';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { TabHeaderComponent } from '../../ui/tab-header/tab-header.component';
import { type MeetingRoomLead, MeetingRoomLeadService } from './meeting-room-lead.service';

/** Shown in cities without meeting rooms. Members and guests can leave their contact details, to hear of new rooms. */
@Component({
  selector: 'app-meeting-room-lead-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CityDropdownComponent,
    FormsComponent,
    IconComponent,
    IonContent,
    IonHeader,
    TabHeaderComponent,
  ],
  templateUrl: './meeting-room-lead-form.component.html',
  styleUrl: './meeting-room-lead-form.component.css',
})
export class MeetingRoomLeadFormComponent {
  private readonly formFields = inject(FormfieldsService);
  private readonly leads = inject(MeetingRoomLeadService);
  private readonly saver = inject(SaveService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly pages = inject(NavController);

  private readonly user = inject(UserService).user;
  private readonly location = inject(SelectedLocationService).selected;
  private readonly city = computed(() => {
    const location = this.location();
    return location && cityOf(location);
  });

  protected readonly header = { title: 'Meeting Rooms' };
  protected readonly noteIcon = CommonIconsUrls.NOTE;
  protected readonly fields: FormFieldConfig[] = [
    { ...this.formFields.getNameFieldConfig(), label: 'Name', isOwnName: true },
    { ...this.formFields.getEmailFieldConfig(), label: 'Email' },
    { ...this.formFields.getPhoneFieldConfig(), label: 'Mobile No.', prefix: '+91' },
    {
      name: 'cityName',
      label: 'City',
      fieldType: FormFieldType.INPUT,
      type: 'text',
      disabled: true,
    },
    {
      name: 'recommedation',
      label: 'Any Meeting Room Recommendation? (Optional)',
      fieldType: FormFieldType.INPUT,
      type: 'text',
    },
  ];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  private readonly known = computed(() => {
    const { name = '', email = '', phone = '' } = this.user() ?? {};
    return { name, email, phone: String(phone), cityName: this.city()?.name ?? '' };
  });
  protected readonly submitButton: ButtonConfig = {
    label: 'Submit',
    color: ThemeColor.PRIMARY,
    expand: ButtonExpand.FULL,
    fill: ButtonFill.SOLID,
    size: UiSize.LARGE,
  };

  constructor() {
    keepTyped(this.form, 'room request');
    effect(() => {
      fillUntouched(this.form, this.known());
    });
  }

  protected readonly submit = (): Promise<void> => {
    const { recommedation, ...lead } = this.form.value as MeetingRoomLead;
    const citySlug = this.city()?.slug;
    return this.saver.save(
      this.leads.submitMeetingRoomLead({
        ...lead,
        ...(recommedation && { recommedation }),
        ...(citySlug && { citySlug }),
      }),
      {
        saved: () => {
          // Reset the form, because the tab stays open and the member may send another request.
          this.form.reset(this.known());
          this.thank();
        },
      },
    );
  };

  private thank(): void {
    this.statusModal.setAndOpen({
      config: {
        heading: 'Thanks for your inputs!',
        description: 'Our team will reach out to you soon for your requirements',
        buttonConfigs: [{ label: 'Done' }],
      },
      onClose: () => {
        void this.pages.navigateForward('/tabs/feed');
      },
    });
  }
}
