import type { PaginationParam } from '../core/api/paged-list';
import type { SelectedLocation } from '../core/location/location.model';
import type { StructuredContentNode } from '../ui/structured-content/structured-content.model';
import type { Amenity, Workspace, WorkspaceBookability, WorkspaceOffer } from './workspace.model';

export interface WorkspaceDetails {
  workspace: Workspace;
  reservation?: { isFreeTrialAvailable?: boolean };
  workspaceBookability?: WorkspaceBookability;
}

/** The body of the requests for a listing and its map, both for desks and for meeting rooms. */
export interface WorkspaceListRequest {
  /** Text and not a number, because it comes from the listing's query parameters. */
  latitude?: string;
  longitude?: string;
  selectedFilters: Record<string, unknown>;
  pageNo: number;
  pageLimit: number;
}

export interface WorkspaceListPage {
  workspaces?: Workspace[];
  nearbyWorkspaces?: Workspace[];
  unavailableWorkspaces?: Workspace[];
  paginationParam?: PaginationParam;
  /** The places in which the server has searched. The app takes its selected place from them. */
  locations?: SelectedLocation[];
  panels?: ListingPanel[];
}

export interface ListingPanel {
  type: string;
  data?: { items?: { content: StructuredContentNode[] }[] };
}

export interface WorkspaceMapList {
  workspaces?: Workspace[];
  nearbyWorkspaces?: Workspace[];
}

export interface CollectionListRequest {
  collectionId: string;
  latitude?: number;
  longitude?: number;
  citySlug?: string;
  areaSlug?: string;
  pageNo: number;
  pageLimit: number;
}

export interface CollectionPage {
  details?: {
    title?: string;
    description?: string;
    primaryHeading?: string;
    secondaryHeading?: string;
    tertiaryHeading?: string;
  };
  workspaces?: Workspace[];
  nearbyWorkspaces?: Workspace[];
  paginationParam?: PaginationParam;
}

export interface NearbySpaceSuggestions {
  /** One group of workspaces for each tab, by the key of the tab. */
  suggestedSpaces?: Record<string, { label: string; spaces: Workspace[] }>;
  localities?: { name: string; slug: string; redirectUrl?: string }[];
  deskSuggestion?: { label?: string; spaces?: Workspace[] };
}

export interface WorkspaceOffers {
  offers?: WorkspaceOffer[];
}

/** A heading, with texts and a numbered list if there are any. */
export interface PolicySection {
  header: { title: string; texts?: string[] };
  /** Each entry is one item of the numbered list. All its texts are shown in that item. */
  dataList?: { texts: string[] }[];
}

export interface CancellationPolicyTemplate {
  content: PolicySection[];
  workspace: Workspace;
}

export interface AmenityGroup {
  name: string;
  /** Whether the screen tells members to ask the workspace for details about this group. */
  showInfo?: boolean;
  amenities: Amenity[];
}

export interface WorkspaceAmenitiesDetails {
  amenitiesGroup?: AmenityGroup[];
}

export interface WorkspaceShareMessage {
  title: string;
  message: string;
  link: string;
}
