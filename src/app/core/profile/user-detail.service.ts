import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  combineLatest,
  first,
  firstValueFrom,
  map,
  type Observable,
  of,
  throwError,
} from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { InterceptorHttpParams } from '../api/interceptor-http-params';
import { CommonIconsUrls } from '../constants/common-icons';
import { EmailStatus } from './email-status';
import { AccountTypeLabels } from '../constants/product-labels';
import { ProductType } from '../constants/product-type';
import { UserService } from '../session/user.service';

export interface UserEmail {
  /** The account that the address belongs to. */
  accountType: ProductType;
  status: EmailStatus;
  value: string;
}

export interface ActiveAccountInfo {
  accountIcon: string;
  selectedAccount: string;
}

const NO_EMAILS: ApiResponse<{ emails: UserEmail[] }> = { success: false, data: { emails: [] } };

const ACCOUNT_INFOS: Partial<Record<ProductType, ActiveAccountInfo>> = {
  [ProductType.INDIVIDUAL]: {
    accountIcon: CommonIconsUrls.INDIVIDUAL_USER_ICON,
    selectedAccount: AccountTypeLabels.INDIVIDUAL,
  },
  [ProductType.CORPORATE]: {
    accountIcon: CommonIconsUrls.CORPORATE_USER_ICON,
    selectedAccount: AccountTypeLabels.CORPORATE,
  },
};

/** The member's accounts and the addresses that belong to them. */
@Injectable({ providedIn: 'root' })
export class UserDetailService {
  private readonly http = inject(HttpClient);
  private readonly users = inject(UserService);

  /** The account in use, for a member who holds more than one. */
  getActiveAccountInfo(): Observable<{ activeAccountInfo: ActiveAccountInfo | null }> {
    return combineLatest([this.users.getActiveAccounts(), this.users.getDefaultAccount()]).pipe(
      first(([, account]) => account !== null),
      map(([activeAccounts, account]) => ({
        activeAccountInfo: (activeAccounts.length > 1 && account && ACCOUNT_INFOS[account]) || null,
      })),
    );
  }

  /** A guest and a phone without a connection have no addresses. */
  getEmailStatus(): Observable<ApiResponse<{ emails: UserEmail[] }>> {
    return this.http
      .get<ApiResponse<{ emails: UserEmail[] }>>(apiUrl`/users/app/v2/email`, {
        params: new InterceptorHttpParams({ interceptorMetadata: { pass403Callback: true } }),
      })
      .pipe(
        catchError((failure: HttpErrorResponse) =>
          failure.status === 403 || failure.status === 0
            ? of(NO_EMAILS)
            : throwError(() => failure),
        ),
      );
  }

  async checkIfPendingEmailPresent(): Promise<boolean> {
    const { success, data } = await firstValueFrom(this.getEmailStatus()).catch(() => NO_EMAILS);
    return (
      success &&
      (data?.emails ?? []).some(
        ({ accountType, status }) =>
          accountType === ProductType.INDIVIDUAL && status === EmailStatus.PENDING,
      )
    );
  }
}
