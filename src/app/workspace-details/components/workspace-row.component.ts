import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Small cards side by side, two to the width of the page. */
@Component({
  selector: 'app-workspace-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      gap: var(--app-space-3);
      margin: var(--app-space-2) calc(-1 * var(--app-space-4)) 0;
      padding: 2px var(--app-space-4);
      overflow-x: auto;
      scrollbar-width: none;
    }
    :host([hidden]) {
      display: none;
    }
    :host > ::ng-deep * {
      /* Wider in large type, or the price would be cut. */
      flex: 0 0 max(50% - var(--app-space-3) / 2, 8rem);
      min-width: 0;
    }
  `,
})
export class WorkspaceRowComponent {}
