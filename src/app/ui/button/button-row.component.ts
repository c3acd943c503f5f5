import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Shows buttons side by side. If their labels do not fit, the buttons stand one above the other, the last on top. */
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
