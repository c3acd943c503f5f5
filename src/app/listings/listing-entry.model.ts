import type { ListingPanel } from '../catalogue/workspace-replies.model';
import type { ListingHeadings } from './listing-product';
import type { WorkspaceCardConfig } from './workspace-card.model';

export const WorkspaceListingItem = { WORKSPACE_CARD: 0, PANEL: 1 } as const;
export type WorkspaceListingItem = (typeof WorkspaceListingItem)[keyof typeof WorkspaceListingItem];

export const WorkspaceListingPanel = {
  PROMO_CAROUSEL: 'PROMO_CAROUSEL',
} as const;
export type WorkspaceListingPanel =
  (typeof WorkspaceListingPanel)[keyof typeof WorkspaceListingPanel];

export interface CardEntry {
  type: typeof WorkspaceListingItem.WORKSPACE_CARD;
  section: keyof ListingHeadings;
  data: WorkspaceCardConfig;
}

export interface PanelEntry {
  type: typeof WorkspaceListingItem.PANEL;
  data: ListingPanel;
}

export type WorkspaceListingEntry = CardEntry | PanelEntry;
