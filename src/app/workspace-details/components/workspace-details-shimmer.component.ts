import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A grey placeholder for the page of a workspace. `hideTop` is for a page whose top is already filled in. */
@Component({
  selector: 'app-workspace-details-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (!hideTop()) {
      <i class="picture"></i>
      <section>
        <i style="width: 40%; height: 16px"></i>
        <i style="width: 30%; height: 16px"></i>
        <div><i style="width: 45%; height: 12px"></i><i style="width: 45%; height: 12px"></i></div>
        <i style="height: 24px"></i>
      </section>
    }
    <section>
      <i style="width: 40%; height: 24px"></i>
      @for (item of three; track item) {
        <i style="width: 25%; height: 12px"></i>
        <i style="width: 50%; height: 16px"></i>
      }
    </section>
    <section>
      <i style="width: 40%; height: 24px"></i>
      <i style="width: 50%; height: 16px"></i>
      @for (row of three; track row) {
        <div><i style="width: 48%; height: 24px"></i><i style="width: 48%; height: 24px"></i></div>
      }
    </section>
  `,
  styles: `
    :host {
      display: block;
    }
    section {
      display: flex;
      flex-direction: column;
      gap: 12px;
      padding: var(--app-space-4) var(--app-space-4) var(--app-space-2);
    }
    div {
      display: flex;
      justify-content: space-between;
    }
    .picture {
      height: 300px;
      border-radius: 0;
    }
  `,
  host: { class: 'skeleton' },
})
export class WorkspaceDetailsShimmerComponent {
  readonly hideTop = input(false, { transform: booleanAttribute });

  protected readonly three = [1, 2, 3];
}
