import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { CarouselComponent, type CarouselOptions } from '../../ui/carousel/carousel.component';
import { childrenOf } from '../feed-children';
import { FEED_RENDERERS } from '../feed-renderers';
import type { FeedItem } from '../feed.model';
import { FeedItemComponent } from './feed-item.component';

@Component({
  selector: 'app-carousel-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CarouselComponent, FeedItemComponent],
  template: `
    @if (children().length) {
      <app-carousel [slides]="children()" [options]="config().config ?? {}">
        <ng-template let-child>
          <div class="slide" [class.over-bullets]="config().config?.pagination">
            <div class="block" [style]="child.style">
              <app-feed-item-component [config]="child" />
            </div>
          </div>
        </ng-template>
      </app-carousel>
    }
  `,
  styles: `
    app-carousel {
      margin: 0 calc(-1 * var(--app-space-2));
    }
    .slide {
      height: 100%;
      padding: var(--app-space-2);
    }
    .over-bullets {
      padding-bottom: 24px;
    }
    .block {
      width: 100%;
    }
  `,
})
export class FeedCarouselComponent {
  readonly config = input.required<FeedItem<FeedItem[], CarouselOptions>>();

  private readonly renderers = inject(FEED_RENDERERS);
  protected readonly children = computed(() => childrenOf(this.config(), this.renderers));
}
