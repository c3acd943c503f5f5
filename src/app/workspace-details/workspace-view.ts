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

/** What the details pages of desks and of meeting rooms both show. The lists below are empty if the record has none. */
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

/** `side` is the part of the record that is about the desks or about the meeting rooms. */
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
