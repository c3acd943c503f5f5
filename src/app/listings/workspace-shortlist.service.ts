import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, catchError, type Observable, of, Subject } from 'rxjs';

import type { Workspace } from '../catalogue/workspace.model';
import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { asMember } from '../core/api/as-member';
import type { PagedList } from '../core/api/paged-list';
import type { ProductType } from '../core/constants/product-type';
import { ErrorService } from '../core/errors/error.service';

/** The screen on which a shortlist was changed. */
export const ShortlistUpdateSource = {
  FEED: 'FEED',
  SHORTLIST_PAGE: 'SHORTLIST_PAGE',
  WORKSPACE_DETAIL: 'WORKSPACE_DETAIL',
  WORKSPACE_LIST: 'WORKSPACE_LIST',
} as const;
export type ShortlistUpdateSource =
  (typeof ShortlistUpdateSource)[keyof typeof ShortlistUpdateSource];

export interface ShortlistStatusUpdate {
  isUpdated: true;
  source: ShortlistUpdateSource;
}

interface InventoryParams {
  capacity: number;
}

@Injectable({ providedIn: 'root' })
export class WorkspaceShortlistService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  /** The last change, for screens that are not there yet. */
  private readonly lastUpdate = new BehaviorSubject<ShortlistStatusUpdate | null>(null);
  /** What the server has agreed to: the same heart may stand on several pages. */
  readonly hearts$ = new Subject<{ key: string; isOn: boolean }>();

  getShortlistedWorkspaces(
    products: ProductType[],
  ): Observable<ApiResponse<{ workspaces?: Workspace[] }>> {
    return this.http.post<ApiResponse<{ workspaces?: Workspace[] }>>(
      apiUrl`/users/app/v2/favouriteworkspaces/list`,
      { products },
      asMember,
    );
  }

  /** A guest's refusal arrives as a value without `success`: the sign-in modal says the rest. */
  addWorkspaceToShortlist(
    workspaceId: string,
    product: ProductType,
    inventoryParams?: InventoryParams,
  ): Observable<ApiResponse> {
    return this.http
      .post<ApiResponse>(
        apiUrl`/users/app/v2/favouriteworkspaces`,
        { workspaceId, product, inventoryParams },
        asMember,
      )
      .pipe(
        catchError((failure: unknown) =>
          (failure as { status?: number }).status === 403
            ? of(failure as ApiResponse)
            : this.errors.handleError(failure),
        ),
      );
  }

  removeWorkspaceFromShortlist(
    workspaceId: string,
    product: ProductType,
    inventoryParams?: InventoryParams,
  ): Observable<ApiResponse> {
    return this.http
      .delete<ApiResponse>(apiUrl`/users/app/v2/favouriteworkspaces`, {
        body: { workspaceId, product, inventoryParams },
      })
      .pipe(catchError(this.errors.handleError));
  }

  getWorkspaceShortlistStatusUpdateSub(): Observable<ShortlistStatusUpdate | null> {
    return this.lastUpdate.asObservable();
  }

  workspaceShortlistStatusUpdated(source: ShortlistUpdateSource): void {
    this.lastUpdate.next({ isUpdated: true, source });
  }
}

/** A list that is being read again may not know of the heart that was set meanwhile. */
export function keepHearts<Item>(list: Pick<PagedList<Item>, 'updateSaved'>): void {
  inject(WorkspaceShortlistService)
    .hearts$.pipe(takeUntilDestroyed())
    .subscribe(() => {
      list.updateSaved((items) => items);
    });
}
