import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { ProductType } from '../../core/constants/product-type';
import { ThemeColor, UiSize } from '../../core/constants/ui';
import { InputCheckboxComponent } from '../checkbox/input-checkbox.component';

const PRODUCTS = [ProductType.INDIVIDUAL, ProductType.MEETING_ROOM] as const;

/** Checkboxes for the products that a list shows. At least one stays ticked. The screen passes in the new `value`. */
@Component({
  selector: 'app-product-type-selection-checkbox',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputCheckboxComponent],
  template: `
    @for (box of boxes(); track box.id) {
      <app-input-checkbox [config]="box" (callback)="toggle($event)" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--app-space-3) var(--app-space-6);
    }
  `,
})
export class ProductTypeSelectionCheckboxComponent {
  readonly value = input<readonly ProductType[]>(PRODUCTS);
  readonly labels = input<Record<(typeof PRODUCTS)[number], string>>({
    INDIVIDUAL: 'Desks',
    MEETING_ROOM: 'Meeting Rooms',
  });
  readonly valueChange = output<ProductType[]>();

  protected readonly boxes = computed(() =>
    PRODUCTS.map((id) => ({
      id,
      label: this.labels()[id],
      color: ThemeColor.LIGHT_GREY,
      size: UiSize.LARGE,
      isChecked: this.value().includes(id),
    })),
  );

  protected toggle({ id, isChecked }: { id: ProductType; isChecked: boolean }): void {
    const products = this.value();
    if (!isChecked) {
      this.valueChange.emit([...products, id]);
    } else if (products.length > 1) {
      this.valueChange.emit(products.filter((product) => product !== id));
    }
  }
}
