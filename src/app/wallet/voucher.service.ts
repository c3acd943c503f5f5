import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { InterceptorHttpParams } from '../core/api/interceptor-http-params';
import { ProductType } from '../core/constants/product-type';
import { StaticTemplateSlug } from '../core/constants/static-template-slug';
import type { StructuredContentNode } from '../ui/structured-content/structured-content.model';

export interface GiftVoucherRedemption {
  /** Whether they have reached the wallet yet. */
  creditsAdded: boolean;
  credits: number;
}

@Injectable({ providedIn: 'root' })
export class VoucherService {
  private readonly http = inject(HttpClient);

  redeemGiftVoucher(code: string): Observable<ApiResponse<GiftVoucherRedemption>> {
    return this.http.post<ApiResponse<GiftVoucherRedemption>>(
      apiUrl`/voucher/app/v2`,
      { voucherPromoCardNumber: code },
      { params: new InterceptorHttpParams({ interceptorMetadata: { needsData: true } }) },
    );
  }

  getGiftVoucherTnc(): Observable<ApiResponse<{ content?: StructuredContentNode[] }>> {
    return this.http.get<ApiResponse<{ content?: StructuredContentNode[] }>>(
      apiUrl`/statictemplate/app/v2/${StaticTemplateSlug.VOUCHER_PROMO_TNC}/${ProductType.INDIVIDUAL}`,
    );
  }
}
