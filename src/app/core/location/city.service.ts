import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable } from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { apiUrl } from '../api/api-url';
import { isGoodReply, replyOf } from '../api/reply';
import { ErrorService } from '../errors/error.service';
import type { SelectedLocation } from './location.model';

@Injectable({ providedIn: 'root' })
export class CityService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  /** Call this only for members. The app does not send a guest's choice to the server. */
  updatePreferredCity(citySlug: string): Observable<SelectedLocation | null> {
    const call = this.http.post<ApiResponse<SelectedLocation>>(
      apiUrl`/users/update-preferred-city`,
      { city: citySlug },
    );
    return replyOf(call).pipe(
      map((reply) => (isGoodReply(reply) ? reply.data : null)),
      catchError(this.errors.handleError),
    );
  }
}
