import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import { asMember, changesAccounts } from '../../core/api/as-member';
import { OnceOnly, successIf } from '../../core/api/once-only';
import { isGoodReply, replyOf } from '../../core/api/reply';
import { CommonService } from '../../core/common/common.service';
import { ProductType } from '../../core/constants/product-type';
import { StaticTemplateSlug } from '../../core/constants/static-template-slug';
import { ErrorService } from '../../core/errors/error.service';
import { UserService } from '../../core/session/user.service';
import type {
  CompanyReferralLead,
  Corporate,
  CorporateUser,
  SubscriptionTemplateSection,
  TeamLeaderboard,
} from './team.model';

type AccountReply = ApiResponse<{ corporateUser?: CorporateUser }>;
type Template = Observable<ApiResponse<{ content: SubscriptionTemplateSection[] }>>;

/** Handles the team account, which the member's company pays for. */
@Injectable({ providedIn: 'root' })
export class TeamTavloService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly templates = inject(CommonService);
  private readonly users = inject(UserService);
  private readonly onceOnly = new OnceOnly(() =>
    this.users.activeAccounts().includes(ProductType.CORPORATE),
  );

  /** Reads the team account. Also refreshes the member's accounts, because the company may have ended this account. */
  getTeamTavloAccountDetails(): Observable<AccountReply> {
    return this.http.get<AccountReply>(apiUrl`/corporate/users/app/v2`, changesAccounts);
  }

  /** The code is case-sensitive. */
  verifyActivationCode(code: string): Observable<ApiResponse<{ corporate?: Corporate }>> {
    const join = this.http.put<ApiResponse<{ corporate?: Corporate }>>(
      apiUrl`/corporate/users/app/v2/activatewithcode/${code}`,
      code,
      changesAccounts,
    );
    return this.onceOnly
      .send('join', join, (hadTeam) =>
        this.getTeamTavloAccountDetails().pipe(
          map((account) =>
            isGoodReply(account) && !hadTeam
              ? { success: true, data: account.data.corporateUser }
              : undefined,
          ),
        ),
      )
      .pipe(catchError(this.errors.handleError));
  }

  resendActivationCode(email: string): Observable<ApiResponse> {
    return this.http
      .post<ApiResponse>(
        apiUrl`/corporate/users/app/v2/resend-invite/`,
        { corporateUser: { email } },
        asMember,
      )
      .pipe(catchError(this.errors.handleError));
  }

  leaveCorporateTeam(corporateId: string): Observable<ApiResponse> {
    const leave = this.http.put<ApiResponse>(
      apiUrl`/corporate/users/app/v2/deactivate/${corporateId}`,
      null,
      changesAccounts,
    );
    return this.onceOnly
      .send('leave', leave, () =>
        replyOf(this.getTeamTavloAccountDetails()).pipe(map(({ success }) => successIf(!success))),
      )
      .pipe(catchError(this.errors.handleError));
  }

  referCompanyandGenerateLead(lead: CompanyReferralLead): Observable<ApiResponse> {
    return this.http
      .post<ApiResponse>(apiUrl`/corporate/app/v2/createlead`, lead, asMember)
      .pipe(catchError(this.errors.handleError));
  }

  fetchTeamTavloLeaderBoard(): Observable<ApiResponse<TeamLeaderboard>> {
    return this.http.get<ApiResponse<TeamLeaderboard>>(
      apiUrl`/corporate/app/v2/reservation-leaderboard`,
      changesAccounts,
    );
  }

  getTeamTavloSubscriptionFeatures(): Template {
    return this.templates.getStructuredContent<SubscriptionTemplateSection[]>(
      StaticTemplateSlug.SUBSCRIPTION_WHATS_INCLUDED,
      ProductType.CORPORATE,
    );
  }

  getTeamTavloSubscriptionFAQs(): Template {
    return this.templates.getStructuredContent<SubscriptionTemplateSection[]>(
      StaticTemplateSlug.SUBSCRIPTION_HOW_IT_WORKS,
      ProductType.CORPORATE,
    );
  }
}
