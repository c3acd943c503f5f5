import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { of } from 'rxjs';

import { ProductType } from '../../../core/constants/product-type';
import { TypeaheadTheme } from '../../../core/errors/api-error.model';
import { type FormFieldConfig, FormFieldType } from '../../form/form.model';
import { FormsComponent } from '../../form/form.component';
import { FormService } from '../../form/form.service';
import { FormfieldsService } from '../../form/formfields.service';
import { ProductTypeSelectionCheckboxComponent } from '../../product-checkboxes/product-type-selection-checkbox.component';
import { InputStaticComponent } from '../../search-bar/input-static.component';
import { TypeaheadComponent, type TypeaheadConfig } from '../../search-bar/typeahead.component';
import { DemoFrameComponent } from '../demo-frame.component';

const CITIES = ['Bengaluru', 'Chennai', 'Delhi', 'Mumbai'];

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DemoFrameComponent,
    FormsComponent,
    InputStaticComponent,
    ProductTypeSelectionCheckboxComponent,
    TypeaheadComponent,
  ],
  template: `
    <app-demo-frame title="Forms and searches">
      <app-input-static [config]="{ placeholder: 'Leads to a search' }" />
      <app-typeahead [config]="search" [listTemplate]="found" [noResultTemplate]="nothing" />
      <ng-template #found let-list="list">{{ list.join(', ') }}</ng-template>
      <ng-template #nothing let-text="searchString">No city begins with "{{ text }}"</ng-template>
      <app-product-type-selection-checkbox [(value)]="products" />
      <app-forms [fields]="fields" [form]="form" />
    </app-demo-frame>
  `,
})
export default class FormsDemo {
  private readonly formFields = inject(FormfieldsService);

  protected readonly products = signal<readonly ProductType[]>([ProductType.INDIVIDUAL]);
  protected readonly search: TypeaheadConfig<string[]> = {
    placeholder: 'Search a city',
    debounce: 300,
    minLengthForSearch: 1,
    getDataAsObservable: (text) =>
      of(CITIES.filter((city) => city.toLowerCase().startsWith(text.toLowerCase()))),
    autoFocus: false,
    showClearButton: 'focus',
    theme: TypeaheadTheme.LIGHT,
  };
  protected readonly fields: FormFieldConfig[] = [
    this.formFields.getNameFieldConfig(),
    { ...this.formFields.getPhoneFieldConfig(), prefix: '+91' },
    { ...this.formFields.getEmailFieldConfig(), value: 'asha@example.com', disabled: true },
    {
      name: 'city',
      label: 'Choose a city',
      fieldType: FormFieldType.DROPDOWN,
      options: CITIES.map((city) => ({ label: city, value: city })),
    },
    this.formFields.getGSTAddressFieldConfig(),
  ];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
}
