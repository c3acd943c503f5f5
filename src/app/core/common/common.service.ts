import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import type { ProductType } from '../constants/product-type';
import type { StaticTemplateSlug } from '../constants/static-template-slug';

export interface ParsedUrl {
  url: string;
  queryParams: Record<string, string>;
}

@Injectable({ providedIn: 'root' })
export class CommonService {
  private readonly http = inject(HttpClient);

  /** Splits an absolute address into path and query. Returns undefined for any other text. */
  getUrlParsedObj(link: string): ParsedUrl | undefined {
    try {
      const { pathname, searchParams } = new URL(link);
      return { url: pathname, queryParams: Object.fromEntries(searchParams) };
    } catch {
      return undefined;
    }
  }

  /** Reads a text that the server keeps. Each `slug` has its own type of `content`. */
  getStructuredContent<T = unknown>(
    slug: StaticTemplateSlug,
    product: ProductType,
  ): Observable<ApiResponse<{ content: T }>> {
    return this.http.get<ApiResponse<{ content: T }>>(
      apiUrl`/statictemplate/app/v2/${slug}/${product}`,
    );
  }
}
