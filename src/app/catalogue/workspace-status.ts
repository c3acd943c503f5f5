export const WorkspaceStatus = {
  LIVE: 'LIVE',
  DRAFT: 'DRAFT',
  DECOMMISSIONED: 'DECOMMISSIONED',
} as const;
export type WorkspaceStatus = (typeof WorkspaceStatus)[keyof typeof WorkspaceStatus];
