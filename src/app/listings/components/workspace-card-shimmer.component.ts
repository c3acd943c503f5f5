import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The placeholder for a workspace card that is still loading. */
@Component({
  selector: 'app-workspace-card-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="skeleton">
      <i class="picture"></i>
      <div class="row"><i style="width: 30%"></i><i style="width: 30%"></i></div>
      <i style="width: 70%"></i>
      <div class="row">
        <i style="width: 45%; height: 24px"></i><i style="width: 45%; height: 24px"></i>
      </div>
      <i style="width: 75%; height: 32px"></i>
      <i></i>
    </div>
  `,
  styles: `
    :host {
      display: block;
      /* Stops the animation while the placeholder is far from the screen. */
      content-visibility: auto;
      contain-intrinsic-size: auto 400px;
    }
    .skeleton {
      padding: 0 var(--app-space-4) var(--app-space-4);
    }
    .picture {
      height: auto;
      margin: 0 calc(-1 * var(--app-space-4)) var(--app-space-1);
      aspect-ratio: 5 / 3;
    }
    .row {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
  `,
  host: { class: 'raised' },
})
export class WorkspaceCardShimmerComponent {}
