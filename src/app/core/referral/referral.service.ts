import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, type Observable } from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { InterceptorHttpParams } from '../api/interceptor-http-params';
import { CommonService } from '../common/common.service';
import { ProductType } from '../constants/product-type';
import { StaticTemplateSlug } from '../constants/static-template-slug';
import { ErrorService } from '../errors/error.service';
import type {
  AcceptedReferral,
  ReferralCodeSubmission,
  ReferralDetail,
  ReferralInvitationList,
  ReferralListQuery,
  ReferralMeta,
  ReferralShareMessage,
  ReferralTemplate,
  SubmittedReferral,
} from './referral.model';

/** For calls during the sign-up, when there may be no session yet. */
const withoutToken = {
  params: new InterceptorHttpParams({ interceptorMetadata: { passNoToken: true } }),
};

@Injectable({ providedIn: 'root' })
export class ReferralService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly templates = inject(CommonService);

  getReferralDetail(): Observable<ApiResponse<ReferralDetail>> {
    return this.http.get<ApiResponse<ReferralDetail>>(apiUrl`/referrals/app/v2`);
  }

  getReferralsMetaDetail(): Observable<ApiResponse<ReferralMeta>> {
    return this.http.get<ApiResponse<ReferralMeta>>(apiUrl`/referrals/app/v2/meta`);
  }

  getReferralInvitationsList(
    query: ReferralListQuery,
  ): Observable<ApiResponse<ReferralInvitationList>> {
    return this.http.post<ApiResponse<ReferralInvitationList>>(
      apiUrl`/referrals/app/v2/list`,
      query,
    );
  }

  getReferralShareMessage(): Observable<ApiResponse<ReferralShareMessage>> {
    return this.http
      .get<ApiResponse<ReferralShareMessage>>(apiUrl`/referrals/app/v2/referralmessage`)
      .pipe(catchError(this.errors.handleError));
  }

  getReferralStepsData<T>(): Observable<ApiResponse<ReferralTemplate<T>>> {
    return this.templates.getStructuredContent<T[]>(
      StaticTemplateSlug.REFERRAL_STEPS,
      ProductType.INDIVIDUAL,
    );
  }

  getReferralFAQData<T>(): Observable<ApiResponse<ReferralTemplate<T>>> {
    return this.templates.getStructuredContent<T[]>(
      StaticTemplateSlug.REFERRAL_FAQS,
      ProductType.INDIVIDUAL,
    );
  }

  getAppliedReferralCode(phone: string): Observable<ApiResponse<AcceptedReferral>> {
    return this.http.get<ApiResponse<AcceptedReferral>>(
      apiUrl`/referrals/app/v2/acceptedreferral/${phone}`,
      withoutToken,
    );
  }

  applyReferralCode(
    submission: ReferralCodeSubmission,
  ): Observable<ApiResponse<SubmittedReferral>> {
    return this.http.post<ApiResponse<SubmittedReferral>>(
      apiUrl`/referrals/app/v2/${ProductType.INDIVIDUAL}/submit`,
      submission,
      withoutToken,
    );
  }
}
