import type { WorkspaceCardType } from '../catalogue/discovery';
import type { ImageCarouselConfig } from '../catalogue/image-carousel-config';
import type { Workspace } from '../catalogue/workspace.model';
import type { BackendAnalyticsEvent } from '../core/analytics/tracking.model';

export interface WorkspaceCardConfig {
  workspace: Workspace;
  cardType?: WorkspaceCardType;
  /** The date for the pages that the card opens. */
  selectedDate?: string;
  /** The date for which the list was loaded. `unavailableReason` in `workspace` is about this date. */
  listedDate?: string;
  imageCarouselConfig?: ImageCarouselConfig;
  /** A note from the server about the member's own visits. */
  addInfo?: { infoText?: { label?: string } };
}

/** The analytics event that the server has defined for a tap on the card. */
export interface CardAnalyticsConfig {
  onclick?: BackendAnalyticsEvent;
}
