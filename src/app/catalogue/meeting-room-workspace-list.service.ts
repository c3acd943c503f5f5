import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { ProductType } from '../core/constants/product-type';
import type {
  NearbySpaceSuggestions,
  WorkspaceDetails,
  WorkspaceListPage,
  WorkspaceListRequest,
  WorkspaceMapList,
  WorkspaceOffers,
} from './workspace-replies.model';
import { WorkspaceRequests } from './workspace-requests';
import type { Workspace } from './workspace.model';

/** The server calls about workspaces with meeting rooms. */
@Injectable({ providedIn: 'root' })
export class MeetingRoomWorkspaceListService {
  private readonly http = inject(HttpClient);
  private readonly requests = inject(WorkspaceRequests);

  /** Does not handle errors, because the sheet for the room size shows them itself. */
  getMeetingRoomCapacities(slug: string): Observable<ApiResponse<{ workspace?: Workspace }>> {
    return this.http.get<ApiResponse<{ workspace?: Workspace }>>(
      apiUrl`/meeting-room/web/${slug}/capacities`,
    );
  }

  getMeetingRoomDetailForGivenCapacity(
    slug: string,
    capacity: number,
  ): Observable<ApiResponse<WorkspaceDetails>> {
    return this.requests.get(apiUrl`/meeting-room/app/v2/${slug}/`, {
      capacity,
      productType: ProductType.MEETING_ROOM,
    });
  }

  /** Does not handle errors: each caller decides what to do. */
  getMeetingRoomWorkspaceOffers(
    slug: string,
    capacity: number,
  ): Observable<ApiResponse<WorkspaceOffers>> {
    return this.http.get<ApiResponse<WorkspaceOffers>>(
      apiUrl`/meeting-room/app/v2/${slug}/workspace-offer-details/`,
      { params: { capacity, productType: ProductType.MEETING_ROOM } },
    );
  }

  getNearbySpaceSuggestions(
    slug: string,
    capacity: number,
  ): Observable<ApiResponse<NearbySpaceSuggestions>> {
    return this.requests.get(apiUrl`/meeting-room/app/v2/nearby/${slug}`, { capacity });
  }

  getMeetingRoomsListingData(request: WorkspaceListRequest): Observable<WorkspaceListPage> {
    return this.requests.post(apiUrl`/meeting-room/app/v2/list-slug`, request);
  }

  getMapListData(request: WorkspaceListRequest): Observable<WorkspaceMapList> {
    return this.requests.post(apiUrl`/meeting-room/app/v2/list-map`, request);
  }

  shareMRWorkspaceReferralMessage(workspaceId: string, capacity: number): void {
    this.requests.share(
      apiUrl`/referrals/app/v2/${ProductType.MEETING_ROOM}/${workspaceId}/referralmessage`,
      { capacity },
    );
  }
}
