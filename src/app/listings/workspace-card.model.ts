import type { WorkspaceCardType } from '../catalogue/discovery';
import type { ImageCarouselConfig } from '../catalogue/image-carousel-config';
import type { Workspace } from '../catalogue/workspace.model';
import type { BackendAnalyticsEvent } from '../core/analytics/tracking.model';

/** What a page gives a workspace card. */
export interface WorkspaceCardConfig {
  workspace: Workspace;
  cardType?: WorkspaceCardType;
  /** The day on which the member wants to come. */
  selectedDate?: string;
  /** The day that the list is for, and with it the reason why a workspace is unavailable. */
  listedDate?: string;
  imageCarouselConfig?: ImageCarouselConfig;
  /** A note on the member's own use of the place, written by the server. */
  addInfo?: { infoText?: { label?: string } };
}

/** The event that the server wants to hear of when a card is tapped. */
export interface CardAnalyticsConfig {
  onclick?: BackendAnalyticsEvent;
}
