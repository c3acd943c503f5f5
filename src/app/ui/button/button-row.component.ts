import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Buttons that share a width while their labels fit; in large type they stand above each other, the last on top. */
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
