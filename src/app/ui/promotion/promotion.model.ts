import type { BackendAnalyticsEvent } from '../../core/analytics/tracking.model';
import type { CarouselOptions } from '../carousel/carousel.component';

export const PromotionElementType = {
  CONTAINER: 'CONTAINER',
  CAROUSEL: 'CAROUSEL',
  IMAGE: 'IMAGE',
  CARD: 'CARD',
  LIST: 'LIST',
  TEXT_WITH_ICON: 'TEXT_WITH_ICON',
  TEXT: 'TEXT',
  ICON: 'ICON',
} as const;
export type PromotionElementType = (typeof PromotionElementType)[keyof typeof PromotionElementType];

/** A banner, or a part of one, as the server sends it. */
export interface PromotionElement {
  type: PromotionElementType;
  elementData?: {
    style?: Record<string, string>;
    data?: { src?: string; alt?: string; text?: string; icon?: PromotionElement };
    link?: {
      data?: { url?: string; isExternalUrl?: boolean };
      config?: { color?: string; haptic?: string };
    };
    carouselConfig?: CarouselOptions;
  };
  children?: PromotionElement[];
  analytics?: { onclick?: BackendAnalyticsEvent };
}
