import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, type Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import { ErrorService } from '../../core/errors/error.service';

export interface OfficeSolutionProduct {
  productKey: string;
  title: string;
  description?: string;
}

export interface OfficeSolutionLead {
  name: string;
  phone: string;
  email: string;
  teamSize?: string;
  companyName?: string;
  /** Ids of the localities. Empty for the whole city. */
  locality: string[];
  citySlug: string;
  leadRequirements: readonly string[];
}

/** Loads the office solutions of a city, and sends a request for them. */
@Injectable({ providedIn: 'root' })
export class OfficeSolutionLeadService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  getProductListForLeadForm(
    citySlug: string,
  ): Observable<ApiResponse<{ items?: OfficeSolutionProduct[] }>> {
    return this.http
      .get<ApiResponse<{ items?: OfficeSolutionProduct[] }>>(apiUrl`/lead/app/v2/${citySlug}`)
      .pipe(catchError(this.errors.handleError));
  }

  submitOfficeSolutionLeadForm(lead: OfficeSolutionLead): Observable<ApiResponse> {
    return this.http
      .post<ApiResponse>(apiUrl`/lead/app/v2/`, lead)
      .pipe(catchError(this.errors.handleError));
  }
}
