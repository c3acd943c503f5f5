import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A row of small cards that scrolls sideways. Normally, two cards fill the width of the page. */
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
      /* With large text, the cards get wider, because prices and opening hours would not fit otherwise. */
      flex: 0 0 max(50% - var(--app-space-3) / 2, 9rem);
      min-width: 0;
    }
  `,
})
export class WorkspaceRowComponent {}
