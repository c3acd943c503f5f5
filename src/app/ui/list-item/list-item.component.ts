import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { Alignment, LayoutDirection } from '../../core/constants/ui';

/** A label and its value: `<app-list-item><span label>Days</span><span value>2</span></app-list-item>`. */
@Component({
  selector: 'app-list-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="label"><ng-content select="[label]" /></div>
    <div class="value"><ng-content select="[value]" /></div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--app-space-1) var(--app-space-3);
      align-items: center;
    }
    .label {
      flex: 1;
      min-width: 0;
    }
    .value {
      max-width: 100%;
      overflow-wrap: anywhere;
    }
    :host(.vertical) {
      flex-direction: column;
    }
    :host(.vertical) .label {
      flex: none;
    }
    :host(.start) {
      align-items: flex-start;
    }
    :host(.end) {
      align-items: flex-end;
    }
  `,
  host: { '[class]': '[direction(), align()]' },
})
export class ListItemComponent {
  readonly align = input<Alignment>(Alignment.CENTER);
  readonly direction = input<LayoutDirection>(LayoutDirection.HORIZONTAL);
}
