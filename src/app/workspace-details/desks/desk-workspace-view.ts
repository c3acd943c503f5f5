import type { WorkspaceDetails } from '../../catalogue/workspace-replies.model';
import type { WorkspaceImage, WorkspacePricePlan } from '../../catalogue/workspace.model';
import {
  type FoodAndBeverageOffers,
  getSpaceImages,
  getWorkspaceDisplayName,
  getWorkspacePlan,
  parseFoodAndBeverageOffer,
} from '../../catalogue/workspaces-parser';
import { type WorkspaceView, workspaceViewOf } from '../workspace-view';

/** A desk workspace as its page shows it. */
export interface TavloWorkspaceView extends WorkspaceView {
  /** With the building. */
  name: string;
  spaceImages: WorkspaceImage[];
  foodAndBeverageOffers: FoodAndBeverageOffers;
  workspacePricePlan: WorkspacePricePlan | undefined;
  isFreeTrialAllowed: boolean;
}

export function parseWorkspaceDetailsData({
  workspace,
  reservation,
}: Pick<WorkspaceDetails, 'workspace' | 'reservation'>): TavloWorkspaceView {
  const desk = workspace.tavloworkspace;
  return {
    ...workspaceViewOf(workspace, desk),
    name: getWorkspaceDisplayName(workspace),
    spaceImages: getSpaceImages(workspace),
    foodAndBeverageOffers: parseFoodAndBeverageOffer(desk?.offersNew),
    workspacePricePlan: getWorkspacePlan(workspace.tavlopriceplans),
    isFreeTrialAllowed: reservation?.isFreeTrialAvailable ?? false,
  };
}
