import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import { isGoodReply } from '../../core/api/reply';
import type { PromotionPage } from './promotion-page';
import type { PromotionElement } from './promotion.model';

export interface PromotionData {
  /** The banners of each slot, such as `S1`. A slot that is missing shows nothing. */
  banners?: Record<string, PromotionElement[] | undefined>;
}

/** Asks for the banners of a screen. */
@Injectable({ providedIn: 'root' })
export class PromotionService {
  private readonly http = inject(HttpClient);

  /** Emits null for a reply without success or data: the screen then removes its banners. After an error, they stay. */
  getPromotionData(
    page: PromotionPage,
    slots: readonly string[],
    additionalData: Record<string, unknown>,
  ): Observable<PromotionData | null> {
    return this.http
      .post<ApiResponse<PromotionData>>(apiUrl`/banner/app/v2/`, { page, slots, additionalData })
      .pipe(map((reply) => (isGoodReply(reply) ? reply.data : null)));
  }
}
