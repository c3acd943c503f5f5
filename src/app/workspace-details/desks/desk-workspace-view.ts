import type { WorkspaceDetails } from '../../catalogue/workspace-replies.model';
import type { WorkspaceImage, WorkspacePricePlan } from '../../catalogue/workspace.model';
import {
  type FoodAndBeverageOffers,
  getSpaceImages,
  getWorkspaceDisplayName,
  getWorkspacePlan,
  parseFoodAndBeverageOffer,
} from '../../catalogue/workspaces-parser';
import type { WorkspaceFrameView } from '../components/workspace-page-frame.component';
import type { WorkspaceReserveButtonConfig } from '../components/workspace-reserve-button.component';
import { type WorkspaceView, workspaceViewOf } from '../workspace-view';

/** What the page of a workspace with desks shows. */
export interface TavloWorkspaceView extends WorkspaceView {
  /** The name of the workspace and of its building. */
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

export function frameOf(view: TavloWorkspaceView): WorkspaceFrameView {
  const { name, spaceType, address, spaceImages, spaceImage } = view;
  return {
    title: name,
    subtitle: [spaceType?.toUpperCase(), address].filter(Boolean).join(' | '),
    images: spaceImages.length || !spaceImage ? spaceImages : [spaceImage],
  };
}

export function reserveButtonOf(
  { isFreeTrialAllowed, workspacePricePlan }: TavloWorkspaceView,
  showLoader: boolean,
): WorkspaceReserveButtonConfig {
  return {
    isFreeTrialAvailable: isFreeTrialAllowed,
    credits: workspacePricePlan?.price,
    rackCredits: workspacePricePlan?.rackPrice,
    offerTag: workspacePricePlan?.offerTag,
    buttonLabel: isFreeTrialAllowed ? 'Try Now' : 'Book Now',
    pricingLabel: 'Price per member/day',
    showLoader,
  };
}
