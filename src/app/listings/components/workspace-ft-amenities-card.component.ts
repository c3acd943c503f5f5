import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { WorkspaceTag } from '../../catalogue/workspace.model';
import { IconComponent } from '../../ui/icon/icon.component';

const SHOWN = 2;

/** Chips of what a workspace is proud of. */
@Component({
  selector: 'app-workspace-ft-amenities-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @for (amenity of shown(); track amenity.label) {
      <span>
        @if (amenity.icon?.url; as icon) {
          <app-icon [src]="icon" aria-hidden="true" />
        }
        {{ amenity.label }}
      </span>
    }
    @if (more() > 0) {
      <span>+ {{ more() }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--app-space-2);
    }
    span {
      display: inline-flex;
      align-items: center;
      gap: var(--app-space-1);
      min-height: 24px;
      padding: 0 var(--app-space-2);
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
      font: var(--app-type-tag);
      color: var(--ion-color-secondary);
    }
    app-icon {
      font-size: 14px;
    }
  `,
})
export class WorkspaceFtAmenitiesCardComponent {
  readonly config = input.required<{ featuredAmenities?: WorkspaceTag[]; showAll?: boolean }>();

  private readonly amenities = computed(() => this.config().featuredAmenities ?? []);
  protected readonly shown = computed(() =>
    this.config().showAll ? this.amenities() : this.amenities().slice(0, SHOWN),
  );
  protected readonly more = computed(() => this.amenities().length - this.shown().length);
}
