/*
 * Shows the children of a feed item as slides of a carousel, and nothing at all when there are
 * none. The carousel itself only gets indexes, and the template looks up the child for each index
 * at the moment it draws the slide.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { CarouselComponent, type CarouselOptions } from '../../ui/carousel/carousel.component';
import { childrenOf } from '../feed-children';
import type { FeedItem } from '../feed.model';
import { FeedItemComponent } from './feed-item.component';

/**
 * The lookup in the template is guarded because an index can outlive its child, for example index
 * 2 when three cards become two. In the styles, the carousel's own side space and the padding of a
 * slide add up to the side space of the feed: with a side of 16px and a small space of 8px, that
 * is 8 + 8.
 */
@Component({
  selector: 'app-carousel-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CarouselComponent, FeedItemComponent],
  template: `
    @if (children().length) {
      <app-carousel [slides]="slides()" [options]="config().config ?? {}">
        <ng-template let-slide>
          @if (children()[slide]; as child) {
            <div class="slide" [class.over-bullets]="config().config?.pagination">
              <div class="block" [style]="child.style">
                <app-feed-item-component [config]="child" />
              </div>
            </div>
          }
        </ng-template>
      </app-carousel>
    }
  `,
  styles: `
    /* The carousel is as wide as the screen, but its cards keep the side space of the feed. */
    app-carousel {
      --side: max(var(--feed-side, 0px), var(--app-space-2));
      --carousel-side: calc(var(--side) - var(--app-space-2));
      margin: calc(-1 * var(--app-space-2)) calc(-1 * var(--side));
    }
    .slide {
      --feed-side: 0px;
      height: 100%;
      padding: var(--app-space-2);
    }
    .over-bullets {
      padding-bottom: 24px;
    }
    .block {
      width: 100%;
      height: 100%;
    }
  `,
})
export class FeedCarouselComponent {
  readonly config = input.required<FeedItem<FeedItem[], CarouselOptions>>();

  protected readonly children = computed(() => childrenOf(this.config()));
  /** Indexes instead of records, so that a sheet on a card stays open when the server sends the card again. */
  protected readonly slides = computed(() => this.children().map((_child, index) => index));
}
