import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, catchError, concat, map, NEVER, type Observable, of } from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { InterceptorHttpParams } from '../api/interceptor-http-params';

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

const UNKNOWN: WalletInfo = { credits: -1 };

/** The balance that the tags in all page headers show. */
@Injectable({ providedIn: 'root' })
export class WalletService {
  private readonly http = inject(HttpClient);
  private readonly wallet = new BehaviorSubject(UNKNOWN);
  /** Answers to earlier questions come too late. */
  private lastQuestion = 0;

  getAccountBalance(): Observable<ApiResponse<{ wallet?: Wallet }>> {
    return this.http.get<ApiResponse<{ wallet?: Wallet }>>(apiUrl`/wallet/app/v2`, {
      params: new InterceptorHttpParams({ interceptorMetadata: { pass403Callback: true } }),
    });
  }

  /** Reads the balance once for each subscription, tells whether that worked, and stays open. */
  updateWalletInfo(): Observable<boolean> {
    const question = (this.lastQuestion += 1);
    const show = (info: WalletInfo) => {
      if (question === this.lastQuestion) {
        this.wallet.next(info);
      }
    };
    const refresh = this.getAccountBalance().pipe(
      map((reply) => {
        const isRead = reply.success;
        show(isRead ? { credits: reply.data?.wallet?.balance ?? 0 } : UNKNOWN);
        return isRead;
      }),
      catchError(() => {
        show(UNKNOWN);
        return of(false);
      }),
    );
    return concat(refresh, NEVER);
  }

  /** Whoever starts to show the balance has it read anew. */
  getWallet(): Observable<WalletInfo> {
    this.updateWalletInfo().subscribe();
    return this.wallet.asObservable();
  }

  /** The next member, or the next account, has another balance. */
  forget(): void {
    this.lastQuestion += 1;
    this.wallet.next(UNKNOWN);
  }
}
