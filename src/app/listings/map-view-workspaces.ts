import type { Workspace } from '../catalogue/workspace.model';
import {
  getFormattedWorkspaceLocation,
  getMeetingRoomSeaterLabel,
  getPrimaryConnectivity,
  getTimingString,
  getWorkspaceDisplayName,
  isMeetingRoomWorkspaceTemporarilyClosed,
  type PrimaryConnectivity,
  type TimingStatus,
} from '../catalogue/workspaces-parser';
import { ProductType } from '../core/constants/product-type';
import { FontWeight, ThemeColor, UiSize } from '../core/constants/ui';
import type { LinkWithIconConfig } from '../ui/link-with-icon/link-with-icon.component';
import type { WorkspaceCardPricingConfig } from './components/workspace-card-pricing.model';

interface MapViewWorkspace extends Workspace {
  displayName: string;
  /** Locality and city. */
  address: string;
}

export interface TavloMapViewWorkspaceItem extends MapViewWorkspace {
  linkText: LinkWithIconConfig;
  date: TimingStatus;
  primaryConnectivity?: PrimaryConnectivity;
}

export interface MeetingRoomMapViewWorkspaceItem extends MapViewWorkspace {
  seaterLabel: string;
  workspaceCardPricingConfig: WorkspaceCardPricingConfig;
}

export type MapViewWorkspaceItem = TavloMapViewWorkspaceItem | MeetingRoomMapViewWorkspaceItem;

/** Returns the cards under the map, in the order of the markers. Undefined for a product without a map. */
export function getMapViewParsedWorkspacesList(
  workspaces: readonly Workspace[],
  selectedDate: string | undefined,
  product: ProductType,
): MapViewWorkspaceItem[] | undefined {
  switch (product) {
    case ProductType.INDIVIDUAL:
      return workspaces.map((workspace) => deskItem(workspace, selectedDate));
    case ProductType.MEETING_ROOM:
      return workspaces.map(meetingRoomItem);
    default:
      return undefined;
  }
}

function withTexts(workspace: Workspace): MapViewWorkspace {
  return {
    ...workspace,
    displayName: getWorkspaceDisplayName(workspace),
    address: getFormattedWorkspaceLocation(workspace),
  };
}

function deskItem(
  workspace: Workspace,
  selectedDate: string | undefined,
): TavloMapViewWorkspaceItem {
  const texts = withTexts(workspace);
  const offer = workspace.tavloworkspace?.allowTrials ? 'Book Free Trial' : 'Book Desk';
  return {
    ...texts,
    linkText: {
      data: { text: texts.displayName ? `${offer} at ${texts.displayName}` : offer },
      config: {
        showEllipsis: true,
        fontWeight: FontWeight.BOLD,
        size: UiSize.DEFAULT,
        color: ThemeColor.PRIMARY,
      },
    },
    date: getTimingString(workspace, selectedDate),
    primaryConnectivity: getPrimaryConnectivity(workspace.directions?.connectivityDetails),
  };
}

function meetingRoomItem(workspace: Workspace): MeetingRoomMapViewWorkspaceItem {
  // Sort the rooms in the record itself, because the choice of a room size shows them in this order too.
  const rooms = (workspace.meetingroominventories ?? []).sort(
    (a, b) => (a.pricePerHour ?? 0) - (b.pricePerHour ?? 0),
  );
  const [cheapest] = rooms;
  return {
    ...withTexts(workspace),
    spaceImage: cheapest?.images?.[0],
    seaterLabel: getMeetingRoomSeaterLabel(rooms, true),
    workspaceCardPricingConfig: {
      showCta: true,
      cta: {
        label: workspace.cta?.data?.text || 'Book now',
        disabled: isMeetingRoomWorkspaceTemporarilyClosed(workspace),
      },
      pricePlan: cheapest,
      spaceType: workspace.spaceType,
      product: ProductType.MEETING_ROOM,
      priceTitle: 'Starting at',
    },
  };
}
