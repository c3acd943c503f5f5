import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Stands in for a post that is still to come. */
@Component({
  selector: 'app-community-feed-card-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div><i class="face"></i><i class="name"></i></div>
    <i class="text"></i>
    <i class="actions"></i>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-3);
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
    i {
      border-radius: var(--app-corner-read);
      background: var(--app-placeholder);
      animation: var(--app-breathe);
    }
    .face {
      flex: none;
      width: 48px;
      height: 48px;
    }
    .name {
      flex: 1;
    }
    .text {
      height: 82px;
    }
    .actions {
      height: 34px;
    }
  `,
  host: { '[class.tile]': 'isFeedCard()' },
})
export class CommunityFeedCardShimmerComponent {
  readonly isFeedCard = input(false, { transform: booleanAttribute });
}
