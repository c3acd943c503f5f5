import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { asMember } from '../core/api/as-member';
import { InterceptorHttpParams } from '../core/api/interceptor-http-params';
import { LoginOriginType } from '../core/session/session.model';
import type { CommunityBenefitDetail, CommunityBenefitList } from './community-benefit.model';

@Injectable({ providedIn: 'root' })
export class CommunityBenefitService {
  private readonly http = inject(HttpClient);

  getCommunityBenefits(
    pageNum: number,
    pageLimit = 10,
  ): Observable<ApiResponse<CommunityBenefitList>> {
    return this.http.get<ApiResponse<CommunityBenefitList>>(
      apiUrl`/community/app/v2/benefits?pageNo=${pageNum}&pageLimit=${pageLimit}`,
      asMember,
    );
  }

  /** Shows no message when it fails, because the page itself shows the problem. */
  getCommunityBenefitDetailBySlug(slug: string): Observable<ApiResponse<CommunityBenefitDetail>> {
    return this.http.get<ApiResponse<CommunityBenefitDetail>>(
      apiUrl`/community/app/v2/benefit/${slug}`,
      {
        params: new InterceptorHttpParams({
          interceptorMetadata: { loginOriginType: LoginOriginType.CommunityBenefitDetailLogin },
        }),
      },
    );
  }
}
