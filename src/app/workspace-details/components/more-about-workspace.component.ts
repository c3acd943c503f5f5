import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ExpandableContentComponent } from '../../ui/expandable-content/expandable-content.component';

export interface MoreAboutWorkspaceData {
  workspaceName: string;
  about?: string;
}

@Component({
  selector: 'app-more-about-workspace',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ExpandableContentComponent],
  template: `
    <h2>More about {{ moreAboutWorkspace().workspaceName }}</h2>
    <app-expandable-content limit="140" [text]="moreAboutWorkspace().about" />
  `,
  styles: `
    :host {
      display: block;
      font: var(--app-type-body);
    }
    h2 {
      margin: 0 0 var(--app-space-2);
      font: var(--app-type-section);
      color: var(--ion-color-secondary);
    }
  `,
})
export class MoreAboutWorkspaceComponent {
  readonly moreAboutWorkspace = input.required<MoreAboutWorkspaceData>();
}
