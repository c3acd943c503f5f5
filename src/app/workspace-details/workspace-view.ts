import { parseDistance } from '../catalogue/distance';
import type {
  Amenity,
  ConnectivityDetail,
  MeetingRoomWorkspaceInfo,
  SpaceHighlight,
  TavloWorkspaceInfo,
  WorkHours,
  Workspace,
} from '../catalogue/workspace.model';
import { getFormattedWorkspaceLocation, isPremier } from '../catalogue/workspaces-parser';
import type { MoreAboutWorkspaceData } from './components/more-about-workspace.component';

/** What the pages of all workspaces show. Lists that the record does not have are empty here. */
export interface WorkspaceView extends Workspace {
  workHours: WorkHours | undefined;
  topAmenities: Amenity[];
  includedAmenities: Amenity[];
  notIncludedAmenities: Amenity[];
  spaceHighlights: SpaceHighlight[];
  isPremier: boolean;
  isTemporarilyClosed: boolean;
  place: string;
  distanceLabel: string | null;
  connectivityDetails: ConnectivityDetail[];
  moreAboutWorkspace: MoreAboutWorkspaceData;
}

/** `side` is the part of the record that belongs to the product. */
export function workspaceViewOf(
  workspace: Workspace,
  side: TavloWorkspaceInfo | MeetingRoomWorkspaceInfo | undefined,
): WorkspaceView {
  const { top = [], included = [], notIncluded = [] } = side?.amenities ?? {};
  return {
    ...workspace,
    workHours: side?.workHours,
    topAmenities: top,
    includedAmenities: included,
    notIncludedAmenities: notIncluded,
    spaceHighlights: [...(workspace.spaceHighlights ?? []), ...(side?.spaceHighlights ?? [])],
    isPremier: isPremier(side),
    isTemporarilyClosed: side?.blockReserve ?? false,
    place: getFormattedWorkspaceLocation(workspace),
    distanceLabel: parseDistance(workspace.distance),
    connectivityDetails: workspace.directions?.connectivityDetails ?? [],
    moreAboutWorkspace: { about: workspace.about, workspaceName: workspace.name },
  };
}
