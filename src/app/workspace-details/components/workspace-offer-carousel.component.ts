import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { WorkspaceOffers } from '../../catalogue/workspace-replies.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { Alignment, LayoutDirection } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';
import type { StructuredContentNode } from '../../ui/structured-content/structured-content.model';
import {
  OfferCarouselComponent,
  type OfferCarouselConfig,
} from '../../ui/offer-carousel/offer-carousel.component';

/** Puts an icon in front of an offer. */
function withIcon(content: StructuredContentNode[]): StructuredContentNode {
  return {
    type: 'SPACE',
    data: {
      size: 8,
      align: Alignment.START,
      direction: LayoutDirection.HORIZONTAL,
      children: [
        { type: 'ICON', data: { src: CommonIconsUrls.OFFER_ICON, size: 14 } },
        { type: 'SECTION', data: { children: content } },
      ],
    },
  };
}

@Component({
  selector: 'app-workspace-offer-carousel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, OfferCarouselComponent],
  template: `
    <h2>
      Offers at this workspace
      <app-icon [src]="offerIcon" aria-hidden="true" />
    </h2>
    <app-offer-carousel [config]="carousel()" />
  `,
  styles: `
    :host {
      display: block;
    }
    h2 {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      margin: 0 0 var(--app-space-2);
      font: var(--app-type-name);
      color: var(--app-ink-success);
    }
    h2::before,
    h2::after {
      content: '';
      width: 12px;
      border-top: 1px solid currentColor;
    }
    h2::after {
      flex: 1;
      order: 1;
    }
    app-icon {
      order: 2;
      font-size: 1.25rem;
    }
  `,
})
export class WorkspaceOfferCarouselComponent {
  readonly config = input.required<WorkspaceOffers>();

  protected readonly offerIcon = CommonIconsUrls.OFFER_ICON;
  protected readonly carousel = computed<OfferCarouselConfig>(() => ({
    items: (this.config().offers ?? []).map(({ content }) => ({ content: [withIcon(content)] })),
  }));
}
