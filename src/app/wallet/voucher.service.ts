import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { InterceptorHttpParams } from '../core/api/interceptor-http-params';
import { dataOf } from '../core/api/reply';
import { ProductType } from '../core/constants/product-type';
import { StaticTemplateSlug } from '../core/constants/static-template-slug';
import type { StructuredContentNode } from '../ui/structured-content/structured-content.model';
import { TransactionCategory } from './transaction.model';
import { TransactionsService } from './transactions.service';

/** `findRedemption` ignores older transactions. The limit is a whole day, because the phone's clock may be wrong. */
const A_DAY = 24 * 60 * 60 * 1000;

export interface GiftVoucherRedemption {
  /** Whether the credits have already reached the wallet. */
  creditsAdded: boolean;
  credits: number;
}

@Injectable({ providedIn: 'root' })
export class VoucherService {
  private readonly http = inject(HttpClient);
  private readonly transactions = inject(TransactionsService);

  redeemGiftVoucher(code: string): Observable<ApiResponse<GiftVoucherRedemption>> {
    return this.http.post<ApiResponse<GiftVoucherRedemption>>(
      apiUrl`/voucher/app/v2`,
      { voucherPromoCardNumber: code },
      { params: new InterceptorHttpParams({ interceptorMetadata: { needsData: true } }) },
    );
  }

  /** Looks for the voucher in the latest transactions: it may have been redeemed although no reply came. */
  findRedemption(code: string): Observable<GiftVoucherRedemption | undefined> {
    const latestOthers = { pageNo: 1, pageLimit: 10, selectedCategory: TransactionCategory.OTHERS };
    return dataOf(this.transactions.getTransactionsList(latestOthers)).pipe(
      map(({ transactions = [] }) => {
        const entry = transactions.find(
          ({ voucher, timestamp = '' }) =>
            voucher?.voucherPromoCardNumber === code &&
            !(Date.now() - Date.parse(timestamp) > A_DAY),
        );
        return entry && { creditsAdded: true, credits: Number(entry.transactionAmount?.credits) };
      }),
    );
  }

  getGiftVoucherTnc(): Observable<ApiResponse<{ content?: StructuredContentNode[] }>> {
    return this.http.get<ApiResponse<{ content?: StructuredContentNode[] }>>(
      apiUrl`/statictemplate/app/v2/${StaticTemplateSlug.VOUCHER_PROMO_TNC}/${ProductType.INDIVIDUAL}`,
    );
  }
}
