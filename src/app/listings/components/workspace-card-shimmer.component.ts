import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A workspace card that is still on its way. */
@Component({
  selector: 'app-workspace-card-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="picture"></div>
    <div class="facts">
      <div class="row"><i style="width: 30%; height: 16px"></i><i style="width: 30%"></i></div>
      <i style="width: 70%"></i>
      <div class="row">
        <i style="width: 45%; height: 24px"></i><i style="width: 45%; height: 24px"></i>
      </div>
      <i style="width: 75%; height: 32px"></i>
      <i style="width: 100%; height: 16px"></i>
    </div>
  `,
  styles: `
    :host {
      display: block;
      border-radius: var(--app-corner-read);
      background: var(--app-card);
      box-shadow: var(--app-shadow-card);
      /* Far below the screen it keeps still. */
      content-visibility: auto;
      contain-intrinsic-size: auto 400px;
    }
    .picture,
    .facts {
      animation: var(--app-breathe);
    }
    .picture {
      aspect-ratio: 5 / 3;
      background: var(--app-wash-grey);
    }
    .facts {
      display: flex;
      flex-direction: column;
      gap: 12px;
      padding: var(--app-space-4);
    }
    .row {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    i {
      height: 12px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
    }
  `,
})
export class WorkspaceCardShimmerComponent {}
