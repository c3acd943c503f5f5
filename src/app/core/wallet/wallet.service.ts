import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  concat,
  defer,
  finalize,
  map,
  NEVER,
  type Observable,
  of,
  switchMap,
  tap,
} from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { InterceptorHttpParams } from '../api/interceptor-http-params';
import { withDefaults } from '../api/reply';
import { UserService } from '../session/user.service';

/** The member's credits as the server keeps them. */
export interface Wallet {
  balance?: number | null;
  expiryDate?: string;
  isLowBalance?: boolean;
  isExpiringSoon?: boolean;
}

export interface WalletInfo {
  /** -1 while the balance is not known. */
  credits: number;
}

/** Holds the member's balance for all screens that show it. */
@Injectable({ providedIn: 'root' })
export class WalletService {
  private readonly http = inject(HttpClient);
  private readonly users = inject(UserService);
  private readonly latest = new BehaviorSubject<Wallet | null>(null);
  /** The wallet as it was last read. Null while it is not known. */
  readonly wallet$ = this.latest.asObservable();
  private lastRequestNumber = 0;
  /** The number of the latest request while the service waits for its answer, otherwise 0. */
  private openRequestNumber = 0;
  /** Answers to requests with this number or a lower one are ignored. */
  private lastAnswered = 0;

  /** Reads the balance. A refusal removes the old one. A failed call removes it, too, unless `isStillTrue` is set. */
  getAccountBalance(isStillTrue = false): Observable<ApiResponse<{ wallet?: Wallet }>> {
    return defer(() => {
      const requestNumber = (this.lastRequestNumber += 1);
      this.openRequestNumber = requestNumber;
      const show = (wallet: Wallet | null) => {
        if (requestNumber > this.lastAnswered) {
          this.lastAnswered = requestNumber;
          this.latest.next(wallet);
        }
      };
      return this.http
        .get<ApiResponse<{ wallet?: Wallet }>>(apiUrl`/wallet/app/v2`, {
          params: new InterceptorHttpParams({ interceptorMetadata: { pass403Callback: true } }),
        })
        .pipe(
          // Members who have never had credits have no wallet yet.
          map((reply) => withDefaults(reply, { wallet: {} })),
          tap({
            next: ({ success, data }) => {
              show((success && data?.wallet) || null);
            },
            error: () => {
              if (!isStillTrue) {
                show(null);
              }
            },
          }),
          finalize(() => {
            if (this.openRequestNumber === requestNumber) {
              this.openRequestNumber = 0;
            }
          }),
        );
    });
  }

  /** Reads the balance for each subscriber and emits whether that worked. Never completes. */
  updateWalletInfo(): Observable<boolean> {
    const refresh = this.getAccountBalance().pipe(
      map(({ success }) => success),
      catchError(() => of(false)),
    );
    return concat(refresh, NEVER);
  }

  /** Emits the balance. For members, also reads it again, unless a call is already running. */
  getWallet(): Observable<WalletInfo> {
    return this.users.getIsAnonymous().pipe(
      switchMap((isGuest) => {
        if (!isGuest && !this.openRequestNumber) {
          this.getAccountBalance(true).subscribe({ error: () => undefined });
        }
        return this.latest;
      }),
      map((wallet) => ({ credits: wallet ? (wallet.balance ?? 0) : -1 })),
    );
  }

  /** Removes the balance, because it belongs to the previous session or account. */
  forget(): void {
    this.lastAnswered = this.lastRequestNumber;
    this.openRequestNumber = 0;
    this.latest.next(null);
  }
}
