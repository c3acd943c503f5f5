import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, type Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { ErrorService } from '../core/errors/error.service';
import type {
  TransactionSearchData,
  WalletTransaction,
  WalletTransactionList,
} from './transaction.model';

/** The ledger of the member's wallet. */
@Injectable({ providedIn: 'root' })
export class TransactionsService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  getTransactionsList(
    searchData: TransactionSearchData,
  ): Observable<ApiResponse<WalletTransactionList>> {
    return this.http.post<ApiResponse<WalletTransactionList>>(apiUrl`/wallet/app/v2/list`, {
      searchData,
    });
  }

  /** Comes without an envelope. */
  getTransactionById(id: string): Observable<WalletTransaction> {
    return this.http
      .get<WalletTransaction>(apiUrl`/wallet/app/v2/${id}`)
      .pipe(catchError(this.errors.handleError));
  }
}
