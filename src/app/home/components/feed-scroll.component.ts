import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { childrenOf, scrollItemStyle } from '../feed-children';
import type { FeedItem } from '../feed.model';
import { FeedItemComponent } from './feed-item.component';

@Component({
  selector: 'app-feed-scroll-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FeedItemComponent],
  template: `
    @if (children().length) {
      <div class="row">
        @for (child of children(); track $index) {
          <div class="block" [style]="child.style">
            <app-feed-item-component [config]="child" />
          </div>
        }
      </div>
    }
  `,
  styles: `
    /* The row is as wide as the screen, but its items keep the side space of the feed. */
    .row {
      display: flex;
      margin: 0 calc(-1 * var(--feed-side, 0px));
      padding: 2px var(--feed-side, 0px);
      overflow-x: auto;
      overscroll-behavior-x: contain;
      scrollbar-width: none;
    }
    .block {
      --feed-side: 0px;
      flex: none;
    }
  `,
})
export class FeedScrollComponent {
  readonly config =
    input.required<FeedItem<FeedItem[], { slidesPerView?: number; spaceBetween?: number }>>();

  protected readonly children = computed(() =>
    childrenOf(this.config(), scrollItemStyle(this.config().config)),
  );
}
