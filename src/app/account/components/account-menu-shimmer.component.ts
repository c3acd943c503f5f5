import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A section of the menu that is still to come. */
@Component({
  selector: 'app-account-menu-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <i style="width: 50%; height: 16px"></i>
    @for (row of [1, 2, 3]; track row) {
      <div>
        <i style="width: 22px; height: 22px"></i>
        <i style="width: 50%; height: 12px"></i>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--app-space-4);
    }
    div {
      display: flex;
      align-items: center;
      gap: var(--app-space-3);
    }
    i {
      border-radius: var(--app-corner-read);
      background: var(--app-placeholder);
      animation: var(--app-breathe);
    }
  `,
})
export class AccountMenuShimmerComponent {}
