import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { WorkspaceTag } from '../../catalogue/workspace.model';
import { IconComponent } from '../../ui/icon/icon.component';

/** A row of chips. Chips beyond `limit` are only counted, as in "+ 2". The component's content comes after them. */
@Component({
  selector: 'app-workspace-tags',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @for (tag of shown(); track $index) {
      <span>
        @if (tag.icon?.url; as icon) {
          <app-icon [src]="icon" aria-hidden="true" />
        }
        {{ tag.label }}
      </span>
    }
    @if (tags().length > shown().length) {
      <span>+ {{ tags().length - shown().length }}</span>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--tag-gap, var(--app-space-2));
    }
    span {
      display: inline-flex;
      align-items: center;
      gap: var(--app-space-1);
      min-height: var(--tag-height, 20px);
      padding: 0 var(--app-space-2);
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
      font: var(--app-type-tag);
      color: var(--ion-color-secondary);
    }
    app-icon {
      font-size: var(--tag-icon-size, 1em);
    }
  `,
})
export class WorkspaceTagsComponent {
  readonly tags = input.required<readonly WorkspaceTag[]>();
  readonly limit = input(Infinity);

  protected readonly shown = computed(() => this.tags().slice(0, this.limit()));
}
