/*
 * Draws one of three strips, picked by the `type` of the banner: a chip with an icon, a row of
 * offers, or one line of text. Each case reads its own field of the same banner: `text`, `offers`
 * or `label`. A type without a case leaves the host empty. The host is absolutely positioned along
 * the bottom edge, so the element around it has to be a positioned one.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { BannerSlotCardType } from '../../catalogue/discovery';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColor, UiSize } from '../../core/constants/ui';
import {
  RectangleChipComponent,
  type RectangleChipConfig,
} from '../../ui/chip/rectangle-chip.component';
import type { CardBanner } from '../workspace-card-texts';
import { WorkspaceCardOffersStripComponent } from './workspace-card-offers-strip.component';

/** The strip over the lower edge of a card's photos. */
@Component({
  selector: 'app-card-banner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RectangleChipComponent, WorkspaceCardOffersStripComponent],
  template: `
    @let banner = config();
    @switch (banner.type) {
      @case (types.STATUS_CARD) {
        <app-rectangle-chip
          [chipConfig]="statusChip"
          [chipData]="{ text: banner.text, icon: { src: infoIcon } }"
        />
      }
      @case (types.OFFERS) {
        <app-workspace-card-offers-strip [config]="{ offers: banner.offers }" />
      }
      @case (types.USAGE_INFO) {
        <p>{{ banner.label }}</p>
      }
    }
  `,
  styles: `
    :host {
      position: absolute;
      inset: auto 0 0;
      display: block;
    }
    p {
      margin: 0;
      padding: var(--app-space-2);
      overflow: hidden;
      background: var(--app-wash-success);
      font: 500 0.75rem/1.3 var(--app-font);
      text-align: center;
      text-overflow: ellipsis;
      white-space: nowrap;
      color: var(--app-ink-success);
    }
  `,
})
export class CardBannerComponent {
  readonly config = input.required<CardBanner>();

  protected readonly types = BannerSlotCardType;
  protected readonly infoIcon = CommonIconsUrls.INFO_OUTLINED;
  /**
   * One object for the life of the component, so this input of the chip keeps its reference when
   * the text changes.
   */
  protected readonly statusChip: RectangleChipConfig = {
    color: ThemeColor.TRANSPARENT,
    size: UiSize.LARGE,
    iconStyles: { fontSize: '12px', color: '#ffffff' },
  };
}
