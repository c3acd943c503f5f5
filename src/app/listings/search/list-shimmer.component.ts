import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A row of search results that is still on its way. */
@Component({
  selector: 'app-list-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<i></i><i class="name"></i>',
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-3);
      min-height: 56px;
      animation: var(--app-breathe);
    }
    i {
      width: 24px;
      height: 24px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
    }
    .name {
      width: 60%;
      height: 16px;
    }
  `,
})
export class ListShimmerComponent {}
