import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, type Observable, tap } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { asMember } from '../core/api/as-member';
import { Refusal, replyOf } from '../core/api/reply';
import { ErrorService } from '../core/errors/error.service';
import type {
  TransactionSearchData,
  WalletTransaction,
  WalletTransactionList,
} from './transaction.model';

/** Reads the transactions of the member's wallet. */
@Injectable({ providedIn: 'root' })
export class TransactionsService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  getTransactionsList(
    searchData: TransactionSearchData,
  ): Observable<ApiResponse<WalletTransactionList>> {
    return this.http.post<ApiResponse<WalletTransactionList>>(
      apiUrl`/wallet/app/v2/list`,
      { searchData },
      asMember,
    );
  }

  /** The server sends this record without an `ApiResponse` around it. */
  getTransactionById(id: string): Observable<WalletTransaction> {
    return replyOf(this.http.get<WalletTransaction>(apiUrl`/wallet/app/v2/${id}`)).pipe(
      catchError(this.errors.handleError),
      tap((transaction) => {
        if (!transaction._id) {
          throw new Refusal({});
        }
      }),
    );
  }
}
