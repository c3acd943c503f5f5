import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Shows buttons side by side. If there is not enough room, the last ones move to a line above the others. */
@Component({
  selector: 'app-button-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap-reverse;
      gap: var(--app-space-3);
    }
    :host ::ng-deep > app-button {
      flex: 1 1 0;
      min-width: fit-content;
    }
  `,
})
export class ButtonRowComponent {}
