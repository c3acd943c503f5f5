import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { ProductType } from '../../core/constants/product-type';
import type { WorkspaceView } from '../workspace-view';
import { type AmenitiesConfig, AmenitiesComponent } from './amenities.component';

/** Shows the amenities of a workspace, and what members should know before their visit. */
@Component({
  selector: 'app-workspace-offerings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AmenitiesComponent],
  template: `
    <app-amenities [config]="amenities()" />
    @if (workspace().otherDetails?.length) {
      <h3>Please Read</h3>
      <ul>
        @for (detail of workspace().otherDetails; track $index) {
          <li>{{ detail.label }}</li>
        }
      </ul>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    h3 {
      margin: var(--app-space-3) 0 var(--app-space-1);
      font: var(--app-type-label);
      font-weight: 600;
    }
    ul {
      margin: 0;
      padding-left: 20px;
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
  `,
})
export class WorkspaceOfferingsComponent {
  readonly workspace = input.required<WorkspaceView>();
  readonly product = input.required<ProductType>();
  readonly heading = input.required<string>();

  protected readonly amenities = computed<AmenitiesConfig>(() => {
    const { _id, spaceHighlights, includedAmenities, notIncludedAmenities } = this.workspace();
    return {
      sectionHeading: this.heading(),
      spaceHighlights,
      includedAmenities,
      notIncludedAmenities,
      workspaceId: _id,
      product: this.product(),
    };
  });
}
