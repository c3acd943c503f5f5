/*
 * Converts a promo panel from the server into the config of the offer carousel. The template draws
 * the carousel only when the conversion gives a result, so panels of other types and panels
 * without items leave the component empty.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { ListingPanel } from '../../catalogue/workspace-replies.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { Alignment, LayoutDirection } from '../../core/constants/ui';
import {
  OfferCarouselComponent,
  type OfferCarouselConfig,
} from '../../ui/offer-carousel/offer-carousel.component';
import { WorkspaceListingPanel } from '../listing-entry.model';

/** The panel above the cards of a listing. The app knows only panels with offers, and ignores all others. */
@Component({
  selector: 'app-listing-panel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [OfferCarouselComponent],
  template: `
    @if (offers(); as config) {
      <app-offer-carousel [config]="config" />
    }
  `,
})
export class ListingPanelComponent {
  readonly panel = input.required<ListingPanel>();

  /**
   * Wraps each item's content in a horizontal row, with the offer icon first and the item's own
   * blocks in a `SECTION` behind it. Three items give three carousel entries of one `SPACE` each.
   */
  protected readonly offers = computed<OfferCarouselConfig | null>(() => {
    const { type, data } = this.panel();
    // Missing `data`, missing `items` and an empty list all end in null, because a length of 0 is
    // falsy too.
    return type === WorkspaceListingPanel.PROMO_CAROUSEL && data?.items?.length
      ? {
          items: data.items.map(({ content }) => ({
            content: [
              {
                type: 'SPACE',
                data: {
                  size: 8,
                  align: Alignment.CENTER,
                  direction: LayoutDirection.HORIZONTAL,
                  children: [
                    { type: 'ICON', data: { src: CommonIconsUrls.OFFER_TAG_GREEN, size: 24 } },
                    { type: 'SECTION', data: { children: content } },
                  ],
                },
              },
            ],
          })),
        }
      : null;
  });
}
