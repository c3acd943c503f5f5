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

/** Where a heart may have changed. Other pages use this value to decide whether to load their data again. */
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
  /** The last change. Pages that open later also get it. */
  private readonly lastUpdate = new BehaviorSubject<ShortlistStatusUpdate | null>(null);
  /** Emits each heart that the server has saved, because several pages can show the same heart. */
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

  /** If a guest does not sign in, emits a value without `success` instead of an error, so that no message appears. */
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

/** If a heart changes during the refresh of a list, starts the refresh again, because the reply may lack the change. */
export function restartRefreshOnHeartChange<Item>(
  list: Pick<PagedList<Item>, 'applySavedChange'>,
): void {
  inject(WorkspaceShortlistService)
    .hearts$.pipe(takeUntilDestroyed())
    .subscribe(() => {
      list.applySavedChange((items) => items);
    });
}
