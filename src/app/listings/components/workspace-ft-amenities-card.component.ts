import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { WorkspaceTag } from '../../catalogue/workspace.model';
import { WorkspaceTagsComponent } from './workspace-tags.component';

/** Shows the first two featured amenities of a workspace, or all of them with `showAll`. */
@Component({
  selector: 'app-workspace-ft-amenities-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [WorkspaceTagsComponent],
  template: `
    <app-workspace-tags
      [tags]="config().featuredAmenities ?? []"
      [limit]="config().showAll ? Infinity : 2"
    />
  `,
  styles: `
    :host {
      display: block;
      --tag-height: 24px;
      --tag-icon-size: 14px;
    }
  `,
})
export class WorkspaceFtAmenitiesCardComponent {
  readonly config = input.required<{ featuredAmenities?: WorkspaceTag[]; showAll?: boolean }>();

  protected readonly Infinity = Infinity;
}
