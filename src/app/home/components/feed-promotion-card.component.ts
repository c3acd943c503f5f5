import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { PromotionElement } from '../../ui/promotion/promotion.model';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import type { FeedItem } from '../feed.model';

@Component({
  selector: 'app-feed-promotion-card-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PromotionComponent],
  template: '<app-promotion [config]="elements()" />',
})
export class FeedPromotionCardComponent {
  readonly config = input.required<FeedItem<PromotionElement>>();

  protected readonly elements = computed(() => {
    const { data } = this.config();
    return data ? [data] : [];
  });
}
