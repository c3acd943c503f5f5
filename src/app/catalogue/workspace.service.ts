import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { isGoodReply } from '../core/api/reply';
import { ProductType } from '../core/constants/product-type';
import { StaticTemplateSlug } from '../core/constants/static-template-slug';
import type {
  CancellationPolicyTemplate,
  CollectionListRequest,
  CollectionPage,
  NearbySpaceSuggestions,
  WorkspaceAmenitiesDetails,
  WorkspaceDetails,
  WorkspaceListPage,
  WorkspaceListRequest,
  WorkspaceMapList,
  WorkspaceOffers,
} from './workspace-replies.model';
import { WorkspaceRequests } from './workspace-requests';
import type { Workspace, WorkspaceAddress } from './workspace.model';

/** The server calls about workspaces with desks. Some of these calls are also for meeting rooms. */
@Injectable({ providedIn: 'root' })
export class WorkspaceService {
  private readonly http = inject(HttpClient);
  private readonly requests = inject(WorkspaceRequests);

  getWorkspaceDetails(slug: string): Observable<ApiResponse<WorkspaceDetails>> {
    return this.requests.get(apiUrl`/workspace/app/v2/${slug}/`, {
      productType: ProductType.INDIVIDUAL,
    });
  }

  getNearbySpaceSuggestions(slug: string): Observable<ApiResponse<NearbySpaceSuggestions>> {
    return this.requests.get(apiUrl`/workspace/nearbyspacesuggestions/${slug}/`, {
      productType: ProductType.INDIVIDUAL,
    });
  }

  /** Does not handle errors: each caller decides what to do. */
  getWorkspaceOffers(slug: string): Observable<ApiResponse<WorkspaceOffers>> {
    return this.http.get<ApiResponse<WorkspaceOffers>>(
      apiUrl`/workspace/app/v2/${slug}/workspace-offer-details/`,
      { params: { productType: ProductType.INDIVIDUAL } },
    );
  }

  getCancellationPolicyDetails(
    workspaceId: string,
    product: ProductType,
    capacity?: number,
  ): Observable<ApiResponse<CancellationPolicyTemplate>> {
    return this.requests.get(
      apiUrl`/statictemplate/app/v2/${StaticTemplateSlug.CANCELLATION_POLICY}/${workspaceId}`,
      capacity ? { product, capacity } : { product },
    );
  }

  getSearchedWorkspaces(
    searchString: string,
    cityId: string,
    product: ProductType,
  ): Observable<{ workspaceSuggestions?: Workspace[] }> {
    return this.requests
      .get<{ workspaceSuggestions?: Workspace[] }>(apiUrl`/workspace/autocomplete/`, {
        products: product,
        cityId,
        searchString,
      })
      .pipe(map((reply) => (isGoodReply(reply) ? reply.data : {})));
  }

  getPopularWorkspaces(
    cityId: string,
    pageNo: number,
    pageSize: number,
    product: ProductType,
  ): Observable<{ workspaces?: Workspace[] }> {
    return this.requests
      .get<{ workspaces?: Workspace[] }>(apiUrl`/workspace/app/v2/popular/city/${cityId}/`, {
        products: product,
        pageNo,
        pageLimit: pageSize,
      })
      .pipe(map((reply) => (isGoodReply(reply) ? reply.data : {})));
  }

  getHowToReachByWorkspaceSlug(
    slug: string,
  ): Observable<ApiResponse<{ name: string; address: WorkspaceAddress }>> {
    return this.requests.get(apiUrl`/workspace/app/v2/${slug}/howtoreach`);
  }

  getTavloWorkspacesBySlug(request: WorkspaceListRequest): Observable<WorkspaceListPage> {
    return this.requests.post(apiUrl`/workspace/app/v2/tavlo/list-slug`, request);
  }

  getMapListData(request: WorkspaceListRequest): Observable<WorkspaceMapList> {
    return this.requests.post(apiUrl`/workspace/app/v2/tavlo/list-map`, request);
  }

  /** Loads the workspaces of a collection, both for desks and for meeting rooms. */
  getCollectionWorkspaces({
    collectionId,
    ...request
  }: CollectionListRequest): Observable<CollectionPage> {
    return this.requests.post(apiUrl`/workspace/app/v2/collection/${collectionId}`, request);
  }

  /** Emits undefined when the reply has no data, for example after a refusal. */
  getWorkspaceAmenities(
    workspaceId: string,
    product: ProductType,
  ): Observable<WorkspaceAmenitiesDetails | undefined> {
    return this.requests
      .get<WorkspaceAmenitiesDetails>(apiUrl`/workspace/app/v2/${workspaceId}/amenities`, {
        product,
      })
      .pipe(map(({ data }) => data));
  }

  /** In the phone app, opens the share sheet with the server's message about the workspace. */
  shareTavloWorkspaceReferralMessage(workspaceId: string): void {
    this.requests.share(
      apiUrl`/referrals/app/v2/${ProductType.INDIVIDUAL}/${workspaceId}/referralmessage`,
    );
  }
}
