import type { LocationSearchItem } from '../../catalogue/location.service';
import type { Workspace } from '../../catalogue/workspace.model';
import { getWorkspaceDisplayName } from '../../catalogue/workspaces-parser';
import type { ProductType } from '../../core/constants/product-type';
import {
  type CityReference,
  type Coordinates,
  LocationType,
} from '../../core/location/location.model';

/** A workspace in search results, popular workspaces and recent searches. */
export interface WorkspaceSearchItem extends Workspace {
  displayName: string;
  /** The product of the search in which the workspace was found. */
  product: ProductType;
  isLocation?: undefined;
}

export type SearchItem = LocationSearchItem | WorkspaceSearchItem;

/** The entry for the whole city in a list of its places. */
export const AllLocationsOption = {
  _id: 'all-locations',
  name: 'All Locations',
  googlePlaceId: 'ALL_LOCATION',
  slug: 'ALL_LOCATION',
} as const;

export function allLocationsOf(
  city: CityReference & { coordinates?: Coordinates },
): LocationSearchItem {
  const { slug, coordinates } = city;
  return {
    ...AllLocationsOption,
    slug,
    citySlug: slug,
    coordinates,
    type: LocationType.CITY,
    isLocation: true,
  };
}

export function parseSearchWorkspaceArray(
  workspaces: readonly Workspace[],
  product: ProductType,
): WorkspaceSearchItem[] {
  return workspaces.map((workspace) => ({
    ...workspace,
    displayName: getWorkspaceDisplayName(workspace),
    product,
  }));
}
