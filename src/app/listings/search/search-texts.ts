/*
 * Holds the fixed texts, icons and storage keys of the searches and picks the right set for a
 * search. `searchTextsFor` starts from a shared constant and adds the city's name to a copy, so
 * the result can be computed again for each new city.
 */
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { StorageKeys } from '../../core/constants/storage-keys';
import type { ListedProduct } from '../filters/filter.model';
import type { SearchLocationWorkspaceConfig } from '../search.model';
import { SearchResultType } from '../search-result-type';

/** The texts of one kind of search. */
export interface SearchStaticTextConfig {
  mainHeading: string;
  recentSearchHeading: string;
  /**
   * Also used for popular places, despite its name. `searchTextsFor` adds the city to this heading
   * and to the placeholder, so these two must still read well with " in Pune" at the end.
   */
  popularWorkspaceHeading: string;
  placeholder: string;
  noResultString: string;
  storageKey: typeof StorageKeys.recentSearchWorkspace | typeof StorageKeys.recentSearchLocation;
}

const WorkspaceSearchTexts: SearchStaticTextConfig = {
  mainHeading: 'Search workspaces',
  recentSearchHeading: 'Recently searched workspaces',
  popularWorkspaceHeading: 'Popular workspaces',
  placeholder: 'Search workspace',
  noResultString: 'Try searching for a different workspace',
  storageKey: StorageKeys.recentSearchWorkspace,
};

/**
 * Has the same `storageKey` as the search for desks. The two lists of recent searches are told
 * apart by the `product` of each item, not by the key.
 */
const MeetingRoomSearchTexts: SearchStaticTextConfig = {
  mainHeading: 'Search meeting rooms',
  recentSearchHeading: 'Recently searched meeting rooms',
  popularWorkspaceHeading: 'Popular meeting rooms',
  placeholder: 'Search meeting room',
  noResultString: 'Try searching for a different meeting room',
  storageKey: StorageKeys.recentSearchWorkspace,
};

const LocationSearchTexts: SearchStaticTextConfig = {
  mainHeading: 'Search locations',
  recentSearchHeading: 'Recently searched locations',
  popularWorkspaceHeading: 'Popular locations',
  placeholder: 'Search location',
  noResultString: 'Try searching for a different location',
  storageKey: StorageKeys.recentSearchLocation,
};

interface WorkspaceSearch {
  texts: SearchStaticTextConfig;
  icon: string;
  nearMeLabel: string;
}

/**
 * The `Record` type demands an entry for each listed product. A new product does not compile until
 * it has one, so lookups need no check for undefined.
 */
export const WorkspaceSearches: Record<ListedProduct, WorkspaceSearch> = {
  [ProductType.INDIVIDUAL]: {
    texts: WorkspaceSearchTexts,
    icon: CommonIconsUrls.WORKSPACE_ICON,
    nearMeLabel: 'Show workspaces near me',
  },
  [ProductType.MEETING_ROOM]: {
    texts: MeetingRoomSearchTexts,
    icon: CommonIconsUrls.MEETING_ROOM_WORKSPACE_MINI,
    nearMeLabel: 'Show meeting room near me',
  },
};

export function searchTextsFor(
  { type, product }: Pick<SearchLocationWorkspaceConfig, 'type' | 'product'>,
  cityName?: string,
): SearchStaticTextConfig {
  // Places have one set of texts for all products, so `product` matters only in a search for
  // workspaces.
  const texts =
    type === SearchResultType.LOCATION ? LocationSearchTexts : WorkspaceSearches[product].texts;
  // For Pune, "Search location" becomes "Search location in Pune". Without a city name the texts
  // stay as they are.
  const place = cityName ? ` in ${cityName}` : '';
  return {
    ...texts,
    popularWorkspaceHeading: texts.popularWorkspaceHeading + place,
    placeholder: texts.placeholder + place,
  };
}
