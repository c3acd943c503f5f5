import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import type { FeedPage, FeedRequest } from './feed.model';
import { feedUrl } from './feed-request';

@Injectable({ providedIn: 'root' })
export class HomeFeedService {
  private readonly http = inject(HttpClient);

  getHomeFeedData(request: FeedRequest): Observable<ApiResponse<FeedPage>> {
    return this.http.post<ApiResponse<FeedPage>>(feedUrl, request);
  }
}
