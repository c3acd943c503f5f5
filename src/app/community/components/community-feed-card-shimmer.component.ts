import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Shown in place of a post while it is loading. */
@Component({
  selector: 'app-community-feed-card-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div><i style="width: 48px; height: 48px"></i><i style="flex: 1; height: 48px"></i></div>
    <i style="height: 82px"></i>
    <i style="height: 34px"></i>
  `,
  styles: `
    :host {
      padding: var(--app-space-4);
      background: var(--app-card);
    }
    :host(.tile) {
      border-radius: var(--app-corner-read);
      box-shadow: var(--app-shadow-card);
    }
    div {
      display: flex;
      gap: var(--app-space-3);
    }
  `,
  host: { class: 'skeleton', '[class.tile]': 'isFeedCard()' },
})
export class CommunityFeedCardShimmerComponent {
  readonly isFeedCard = input(false, { transform: booleanAttribute });
}
