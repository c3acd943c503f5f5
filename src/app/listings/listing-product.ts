import type { Observable } from 'rxjs';

import type {
  WorkspaceListPage,
  WorkspaceListRequest,
  WorkspaceMapList,
} from '../catalogue/workspace-replies.model';
import type { NullStateConfig } from '../ui/null-state/null-state.component';
import type { PromotionSlotsByPage } from '../ui/promotion/promotion-page';
import type { Filter, ListedProduct, SelectedFilters } from './filters/filter.model';

/** The values in the headings of a listing. Unknown values are undefined, empty or 0. */
export interface HeadingFacts {
  count?: number;
  place: string;
  date: string;
  seats?: string;
  unavailableCount: number;
}

export interface ListingHeadings {
  results: string;
  nearby: string;
  unavailable: string;
}

/** The differences between the listings of desks and of meeting rooms. */
export abstract class ListingProduct {
  abstract readonly product: ListedProduct;
  abstract readonly promotionPage: keyof typeof PromotionSlotsByPage;
  /** The label of the button that removes all filters when nothing was found. */
  abstract readonly viewAllLabel: string;
  /** The message when there are no results, but nearby or unavailable workspaces to show below it. */
  readonly noMatchMessage?: Pick<NullStateConfig, 'heading' | 'description'>;
  abstract readonly headingsFor: (facts: HeadingFacts) => ListingHeadings;

  abstract getList(request: WorkspaceListRequest): Observable<WorkspaceListPage>;
  abstract getMap(request: WorkspaceListRequest): Observable<WorkspaceMapList>;
  /** Returns the date in the filters, or undefined if there is none. */
  abstract dateIn(filters: SelectedFilters): string | undefined;
  seatsIn?(filters: readonly Filter[]): string | undefined;
}
