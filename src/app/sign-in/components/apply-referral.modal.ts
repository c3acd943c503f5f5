import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
} from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonRowComponent } from '../../ui/button/button-row.component';
import { FormService } from '../../ui/form/form.service';
import type { FormFieldConfig } from '../../ui/form/form.model';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { FormsComponent } from '../../ui/form/form.component';
import { keepTyped } from '../../ui/form/typed-fields';
import { IconComponent } from '../../ui/icon/icon.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { SheetComponent } from '../../ui/sheet/sheet.component';

export interface ApplyReferralModalConfig {
  /** A code that is already applied, or empty. The sheet shows it, but the member cannot change it. */
  autoAppliedReferralCode: string;
}

@Component({
  selector: 'app-apply-referral-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, ButtonRowComponent, FormsComponent, IconComponent, SheetComponent],
  template: `
    <app-sheet #sheet (closed)="finish($event)">
      <h2>
        <app-icon [src]="icon" aria-hidden="true" />
        Do you have a referral code?
      </h2>
      <app-forms [fields]="fields" [form]="form" (enterClicked)="apply.tap($event)" />
      <app-button-row>
        <app-button [field]="skipButton" (btnClick)="sheet.close({ referralCode: '' })" />
        <app-button
          #apply
          [field]="applyButton"
          [form]="form"
          (btnClick)="sheet.close(form.value)"
        />
      </app-button-row>
    </app-sheet>
  `,
  styles: `
    h2 {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      margin: 0 0 var(--app-space-4);
      font: var(--app-type-section);
      color: var(--ion-color-secondary);
    }
    app-icon {
      flex: none;
      font-size: 24px;
      color: var(--ion-color-primary);
    }
    app-button-row {
      margin-top: var(--app-space-8);
    }
  `,
})
export class ApplyReferralModalComponent implements OnInit {
  readonly config = input.required<ApplyReferralModalConfig>();
  /** Emits undefined when the member closes the sheet without a button. */
  readonly modalDismissEvent = output<{ referralCode?: string } | undefined>();

  protected readonly icon = CommonIconsUrls.HANDING_GIFT_PRIMARY;
  protected readonly fields: FormFieldConfig[] = [
    {
      name: 'referralCode',
      label: 'Enter Referral Code',
      type: 'text',
      fieldType: 'INPUT',
      autocapitalize: 'characters',
      validations: [inject(FormfieldsService).getRequiredValidator('Referral code is required.')],
    },
  ];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  protected readonly skipButton = {
    label: 'Skip',
    fill: 'outline',
    size: 'large',
    expand: 'block',
  } as const;
  protected applyButton: ButtonConfig = {
    label: 'Apply',
    fill: 'solid',
    size: 'large',
    expand: 'block',
  };

  constructor() {
    keepTyped(this.form, 'referral code');
  }

  protected finish({ data }: ModalClosing): void {
    this.modalDismissEvent.emit(data as { referralCode?: string } | undefined);
  }

  ngOnInit(): void {
    const { autoAppliedReferralCode } = this.config();
    if (autoAppliedReferralCode) {
      this.form.setValue({ referralCode: autoAppliedReferralCode });
      this.form.disable();
      this.applyButton = { ...this.applyButton, disabled: true };
    }
  }
}
