import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The heading of a collection that is still on its way. */
@Component({
  selector: 'app-collection-list-header-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<i></i><i class="description"></i>',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 12px;
      animation: var(--app-breathe);
    }
    i {
      width: 40%;
      height: 24px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
    }
    .description {
      width: 80%;
      height: 16px;
    }
  `,
})
export class CollectionListHeaderShimmerComponent {}
