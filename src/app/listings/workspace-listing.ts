export const SpaceCategory = {
  PREMIER: 'Premier',
} as const;
export type SpaceCategory = (typeof SpaceCategory)[keyof typeof SpaceCategory];

/** What a list of workspaces holds. */
export const WorkspaceListingItem = { WORKSPACE_CARD: 0, PANEL: 1 } as const;
export type WorkspaceListingItem = (typeof WorkspaceListingItem)[keyof typeof WorkspaceListingItem];

export const WorkspaceListingPanel = {
  PROMO_CAROUSEL: 'PROMO_CAROUSEL',
} as const;
export type WorkspaceListingPanel =
  (typeof WorkspaceListingPanel)[keyof typeof WorkspaceListingPanel];
