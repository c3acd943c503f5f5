import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A label in the corner of a tile: says whether it is about a desk or a meeting room. */
@Component({
  selector: 'app-product-tag',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `{{ isMeetingRoom() ? 'Meeting Room' : 'Desk' }}`,
  host: { '[class.room]': 'isMeetingRoom()' },
  styles: `
    :host {
      position: absolute;
      top: 0;
      right: 0;
      padding: 3px 6px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
      font: 600 0.625rem/1 var(--app-font);
      color: var(--ion-color-secondary);
    }
    :host(.room) {
      background: var(--app-wash-tertiary);
      color: var(--app-ink-tertiary);
    }
  `,
})
export class ProductTagComponent {
  readonly isMeetingRoom = input.required<boolean>();
}
