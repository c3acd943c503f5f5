import { parseDistance } from '../../catalogue/distance';
import type { WorkspaceDetails } from '../../catalogue/workspace-replies.model';
import type {
  Amenity,
  ConnectivityDetail,
  SpaceHighlight,
  WorkHours,
  Workspace,
  WorkspaceImage,
  WorkspacePricePlan,
} from '../../catalogue/workspace.model';
import {
  type FoodAndBeverageOffers,
  getSpaceImages,
  getWorkspaceDisplayName,
  getWorkspacePlan,
  isPremier,
  isTavloWorkspaceTemporarilyClosed,
  parseFoodAndBeverageOffer,
  parseSpaceHighlights,
} from '../../catalogue/workspaces-parser';
import type { MoreAboutWorkspaceData } from '../components/more-about-workspace.component';

/** A desk workspace as its page shows it; what the record lacks is empty. */
export interface TavloWorkspaceView extends Workspace {
  /** With the building. */
  name: string;
  spaceImages: WorkspaceImage[];
  workHours: WorkHours | undefined;
  foodAndBeverageOffers: FoodAndBeverageOffers;
  topAmenities: Amenity[];
  isPremier: boolean;
  distanceLabel: string | null;
  connectivityDetails: ConnectivityDetail[];
  moreAboutWorkspace: MoreAboutWorkspaceData;
  workspacePricePlan: WorkspacePricePlan | undefined;
  isFreeTrialAllowed: boolean;
  spaceHighlights: SpaceHighlight[];
  includedAmenities: Amenity[];
  notIncludedAmenities: Amenity[];
  isTemporarilyClosed: boolean;
}

export function parseWorkspaceDetailsData({
  workspace,
  reservation,
}: Pick<WorkspaceDetails, 'workspace' | 'reservation'>): TavloWorkspaceView {
  const desk = workspace.tavloworkspace;
  return {
    ...workspace,
    name: getWorkspaceDisplayName(workspace),
    spaceImages: getSpaceImages(workspace),
    workHours: desk?.workHours,
    foodAndBeverageOffers: parseFoodAndBeverageOffer(desk?.offersNew),
    topAmenities: desk?.amenities?.top ?? [],
    isPremier: isPremier(desk),
    distanceLabel: parseDistance(workspace.distance),
    connectivityDetails: workspace.directions?.connectivityDetails ?? [],
    moreAboutWorkspace: { about: workspace.about, workspaceName: workspace.name },
    workspacePricePlan: getWorkspacePlan(workspace.tavlopriceplans),
    isFreeTrialAllowed: reservation?.isFreeTrialAvailable ?? false,
    spaceHighlights: parseSpaceHighlights(workspace),
    includedAmenities: desk?.amenities?.included ?? [],
    notIncludedAmenities: desk?.amenities?.notIncluded ?? [],
    isTemporarilyClosed: isTavloWorkspaceTemporarilyClosed(workspace),
  };
}
