import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { childrenOf } from '../feed-children';
import type { FeedItem } from '../feed.model';
import { FeedItemComponent } from './feed-item.component';

@Component({
  selector: 'app-feed-list-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FeedItemComponent],
  template: `
    @for (child of children(); track $index) {
      <div class="block" [style]="child.style">
        <app-feed-item-component [config]="child" />
      </div>
    }
  `,
  styles: '.block { width: 100%; }',
  // Removes the space below the last child, because the space between sections is enough there.
  host: { '[style.margin-bottom.px]': '-space()' },
})
export class FeedListComponent {
  readonly config = input.required<FeedItem<FeedItem[], { spaceBetween?: number }>>();

  protected readonly space = computed(() => this.config().config?.spaceBetween || 16);
  protected readonly children = computed(() =>
    childrenOf(this.config(), { 'margin-bottom': `${this.space()}px` }),
  );
}
