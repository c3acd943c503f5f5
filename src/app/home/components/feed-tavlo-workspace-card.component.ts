import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { WorkspaceCardType } from '../../catalogue/discovery';
import { parseFeedTavloWorkspaceCardData } from '../../catalogue/workspaces-parser';
import { TavloWorkspaceCardComponent } from '../../listings/components/tavlo-workspace-card.component';
import type { WorkspaceCardConfig } from '../../listings/workspace-card.model';
import { photoOptionsFor } from '../feed-workspace';
import type { FeedCard, WorkspacePayload } from '../feed.model';

@Component({
  selector: 'app-feed-tavlo-workspace-card-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TavloWorkspaceCardComponent],
  template: `
    @if (card(); as card) {
      <app-tavlo-workspace-card [config]="card" [analyticsConfig]="config().data?.analytics" />
    }
  `,
  styles: ':host { height: 100%; }',
})
export class FeedTavloWorkspaceCardComponent {
  readonly config = input.required<FeedCard<WorkspacePayload>>();

  protected readonly card = computed<WorkspaceCardConfig | null>(() => {
    const payload = this.config().data?.data;
    return (
      (payload && {
        workspace: parseFeedTavloWorkspaceCardData(payload.workspace),
        addInfo: payload.addInfo,
        imageCarouselConfig: photoOptionsFor(this.config()),
        cardType: WorkspaceCardType.FEED,
      }) ??
      null
    );
  });
}
