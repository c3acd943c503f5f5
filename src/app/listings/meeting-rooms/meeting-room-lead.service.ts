import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, type Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import { ProductType } from '../../core/constants/product-type';
import { ErrorService } from '../../core/errors/error.service';

/** A person who wants to hear when there are meeting rooms in a city. */
export interface MeetingRoomLead {
  name: string;
  phone: string;
  email: string;
  /** The server spells the name like this. */
  recommedation?: string;
  citySlug?: string;
}

@Injectable({ providedIn: 'root' })
export class MeetingRoomLeadService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  submitMeetingRoomLead(lead: MeetingRoomLead): Observable<ApiResponse> {
    return this.http
      .post<ApiResponse>(apiUrl`/lead/app/v2`, {
        ...lead,
        leadRequirements: [ProductType.MEETING_ROOM],
      })
      .pipe(catchError(this.errors.handleError));
  }
}
