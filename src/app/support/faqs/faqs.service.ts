/*
 * Sends the FAQ calls with the member's id in the path. Both public methods hand `ask()` a
 * function that builds their call; `ask()` waits for a signed-in user, runs the function and
 * checks the reply. The service is a single shared instance, which lets the list page leave titles
 * for the details page.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { filter, type Observable, switchMap, take, tap } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import { Refusal, replyOf } from '../../core/api/reply';
import { UserService } from '../../core/session/user.service';

export type FaqCategories = Record<string, { title?: string; description?: string }>;

export interface FaqItem {
  question: string;
  answer: { title?: string; content: string }[];
}

/** Loads the frequent questions. The server sends them without an `ApiResponse` around the data. */
@Injectable({ providedIn: 'root' })
export class FaqsService {
  private readonly http = inject(HttpClient);
  /**
   * Waits past null users, then completes after the first real one. Without `take(1)`, a later
   * change of the user would send the call again.
   */
  private readonly member$ = inject(UserService)
    .getUser()
    .pipe(
      filter((user) => user !== null),
      take(1),
    );

  /** Titles of the categories that were tapped, by key. */
  readonly titles = new Map<string, string | undefined>();

  getFAQCategories(): Observable<FaqCategories> {
    return this.ask((memberId) =>
      this.http.get<FaqCategories>(apiUrl`/services/faqcategories/${memberId}`),
    );
  }

  getFAQDetails(category: string): Observable<FaqItem[]> {
    return this.ask((memberId) =>
      this.http.post<FaqItem[]>(apiUrl`/services/faqdetails/${memberId}`, { category }),
    );
  }

  /**
   * A refusal can arrive as a normal reply with `success: false`; throwing in `tap` makes it an
   * error for the subscriber. FAQ data has no `success` field, so the strict comparison lets it
   * through.
   */
  private ask<T>(call: (memberId: string) => Observable<T>): Observable<T> {
    return this.member$.pipe(
      switchMap(({ _id }) => replyOf(call(_id))),
      tap((reply) => {
        const { success, reason } = reply as Partial<ApiResponse>;
        if (success === false) {
          throw new Refusal({ reason });
        }
      }),
    );
  }
}
