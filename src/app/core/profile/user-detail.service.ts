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
  switchMap,
  throwError,
} from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { InterceptorHttpParams } from '../api/interceptor-http-params';
import { isSameText, OnceOnly, successIf } from '../api/once-only';
import { CommonIconsUrls } from '../constants/common-icons';
import { EmailStatus } from './email-status';
import { AccountTypeLabels } from '../constants/product-labels';
import { ProductType } from '../constants/product-type';
import { StaticTemplateSlug } from '../constants/static-template-slug';
import { ErrorService } from '../errors/error.service';
import { UserService } from '../session/user.service';
import type { UserEmail } from './user-profile.model';

export interface ActiveAccountInfo {
  accountIcon: string;
  selectedAccount: string;
}

/** A section of the page that presents an account to the member. */
export interface AccountSwitchSection {
  header?: { image?: { url?: string }; title?: string; texts?: string[] };
  dataList?: { image?: { url?: string }; title?: string; texts?: string[] }[];
}

export interface EmailVerificationInfo {
  receiverAddress: string;
  senderAddress: string;
  /** A text such as "24 hours". */
  expiryDuration: string;
}

export type AccountType = typeof ProductType.INDIVIDUAL | typeof ProductType.CORPORATE;

const WELCOME_SLUGS = {
  INDIVIDUAL: StaticTemplateSlug.WELCOME_TO_TAVLO,
  CORPORATE: StaticTemplateSlug.WELCOME_TO_TEAM_TAVLO,
};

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

/** The member's accounts, and the e-mail addresses that belong to them. */
@Injectable({ providedIn: 'root' })
export class UserDetailService {
  private readonly http = inject(HttpClient);
  private readonly users = inject(UserService);
  private readonly errors = inject(ErrorService);
  private readonly onceOnly = new OnceOnly();

  /** Emits the account in use. `activeAccountInfo` is null if the member has only one account. */
  getActiveAccountInfo(): Observable<{ activeAccountInfo: ActiveAccountInfo | null }> {
    return combineLatest([this.users.getActiveAccounts(), this.users.getDefaultAccount()]).pipe(
      first(([, account]) => account !== null),
      map(([activeAccounts, account]) => ({
        activeAccountInfo: (activeAccounts.length > 1 && account && ACCOUNT_INFOS[account]) || null,
      })),
    );
  }

  /** Reads the e-mail addresses. For a guest or without a connection, emits an empty list instead of an error. */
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

  /** Emits null if the server has sent no address for the account. */
  getUserEmailByAccountType(accountType: ProductType | null): Observable<string | null> {
    return this.getEmailStatus().pipe(
      map(({ success, data }) => {
        const emails = success ? (data?.emails ?? []) : [];
        return emails.find((email) => email.accountType === accountType)?.value ?? null;
      }),
    );
  }

  /** Emits again whenever the member switches to another account. */
  getUserEmailForActiveAccountType(): Observable<string | null> {
    return this.users
      .getDefaultAccount()
      .pipe(switchMap((account) => this.getUserEmailByAccountType(account)));
  }

  /** Saves a new address. It stays PENDING until the member opens the link that is sent to it. */
  updateEmail(request: { email: string }): Observable<ApiResponse> {
    const change = this.http.put<ApiResponse>(apiUrl`/users/app/v2/email/`, request);
    return this.onceOnly.send(`email ${request.email}`, change, () =>
      this.getEmailStatus().pipe(
        map(({ data }) =>
          successIf(
            (data?.emails ?? []).some(
              ({ status, value }) =>
                status === EmailStatus.PENDING && isSameText(request.email, value),
            ),
          ),
        ),
      ),
    );
  }

  sendEmailVerificationLink(): Observable<ApiResponse<EmailVerificationInfo>> {
    return this.http.put<ApiResponse<EmailVerificationInfo>>(
      apiUrl`/users/app/v2/email/resend`,
      {},
    );
  }

  getAccountSwitchInfo(
    account: AccountType,
  ): Observable<ApiResponse<{ content?: AccountSwitchSection[] }>> {
    return this.http
      .get<ApiResponse<{ content?: AccountSwitchSection[] }>>(
        apiUrl`/statictemplate/app/v2/${WELCOME_SLUGS[account]}/${account}`,
      )
      .pipe(catchError(this.errors.handleError));
  }
}
