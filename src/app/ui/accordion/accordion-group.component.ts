import { ChangeDetectionStrategy, Component, signal } from '@angular/core';

/** Contains accordion items. At most one of them is open. */
@Component({
  selector: 'app-accordion-group',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
    }
  `,
})
export class AccordionGroupComponent {
  private readonly openItem = signal<object | null>(null);

  isOpen(item: object): boolean {
    return this.openItem() === item;
  }

  toggle(item: object): void {
    this.openItem.update((open) => (open === item ? null : item));
  }
}
