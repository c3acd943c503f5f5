import type { Observable } from 'rxjs';

import type {
  WorkspaceListPage,
  WorkspaceListRequest,
  WorkspaceMapList,
} from '../catalogue/workspace-replies.model';
import type { NullStateConfig } from '../ui/null-state/null-state.component';
import type { PromotionSlotsByPage } from '../ui/promotion/promotion-page';
import type { Filter, ListedProduct, SelectedFilters } from './filters/filter.model';

/** What the headings of a listing name; nothing while it is not known. */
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

/** In what the listings of desks and of meeting rooms differ. */
export abstract class ListingProduct {
  abstract readonly product: ListedProduct;
  abstract readonly promotionPage: keyof typeof PromotionSlotsByPage;
  /** Offered when nothing fits the filters. */
  abstract readonly viewAllLabel: string;
  /** Said above the other sections when the first is empty. */
  readonly onlyOthers?: Pick<NullStateConfig, 'heading' | 'description'>;
  abstract readonly headingsFor: (facts: HeadingFacts) => ListingHeadings;

  abstract getList(request: WorkspaceListRequest): Observable<WorkspaceListPage>;
  abstract getMap(request: WorkspaceListRequest): Observable<WorkspaceMapList>;
  /** The day that the cards and their bookings are about. */
  abstract dateIn(filters: SelectedFilters): string | undefined;
  seatsIn?(filters: readonly Filter[]): string | undefined;
}
