/*
 * Wraps the support endpoints for questions, bookings and payments. Most methods build an address
 * and return the server's `ApiResponse` as it is, through the private `get()` and `post()`.
 * `getAttachment()` goes further: it picks the right source for a reference, unwraps the data and
 * converts it into a subject ready for display. It also swallows errors, while the other methods
 * leave them to the caller.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, EMPTY, map, type Observable, of } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { asMember } from '../core/api/as-member';
import { dataOf } from '../core/api/reply';
import type {
  IssueNavigationParams,
  SupportAttachmentRef,
} from '../core/support/support-issue.model';
import { ProductType } from '../core/constants/product-type';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { ReservationService } from '../reservations/reservation.service';
import type { StructuredContentNode } from '../ui/structured-content/structured-content.model';
import type {
  IssueCategory,
  IssueSubcategory,
  SupportBooking,
  SupportBookingsPage,
  SupportIssue,
  SupportPayment,
  SupportPaymentsPage,
} from './support.model';
import { bookingSubject, paymentSubject, type SupportSubject } from './support-subject';
import { attachmentOf } from './tickets/new-ticket';

/** Loads the questions that members can ask, the answers, and the bookings and payments that they are about. */
@Injectable({ providedIn: 'root' })
export class IssuesService {
  private readonly http = inject(HttpClient);
  private readonly reservations = inject(ReservationService);
  private readonly rooms = inject(MrReservationService);

  getIssueCategoriesList(): Observable<ApiResponse<{ categories?: IssueCategory[] }>> {
    return this.get(apiUrl`/support/app/v2/categories`);
  }

  getIssueSubcategories(
    id: string,
  ): Observable<ApiResponse<{ subcategories?: IssueSubcategory[] }>> {
    return this.get(apiUrl`/support/app/v2/categories/${id}/subcategories`);
  }

  /**
   * `data` defaults to an empty object, so a category can be asked about without a booking or
   * payment.
   */
  getIssues({
    categoryId,
    subcategoryId,
    data = {},
  }: IssueNavigationParams): Observable<ApiResponse<{ issues?: SupportIssue[] }>> {
    // Without an attachment the parameter is still sent, but empty: `?attachmentId=`.
    const attachmentId = attachmentOf({ categoryId, data })?.selectedEntityId ?? '';
    return this.get(
      apiUrl`/support/app/v2/categories/${categoryId}/subcategories/${subcategoryId}/issues?attachmentId=${attachmentId}`,
    );
  }

  getIssueById(id: string): Observable<ApiResponse<SupportIssue>> {
    return this.get(apiUrl`/support/app/v2/issues/${id}`);
  }

  getIssueQueryAnswer(id: string): Observable<ApiResponse<{ content?: StructuredContentNode[] }>> {
    return this.get(apiUrl`/support/app/v2/issues/${id}/qna`);
  }

  /**
   * Pages of the list are chosen by number and size. The start page of help asks for page 1 with a
   * limit of 2 to get its preview.
   */
  getHelpSupportReservationsList(request: {
    products: readonly ProductType[];
    subcategory: string;
    pageNo: number;
    pageLimit: number;
  }): Observable<ApiResponse<SupportBookingsPage>> {
    return this.post(apiUrl`/support/app/v2/bookings/list`, request);
  }

  getHelpSupportPaymentsList(request: {
    pageNo: number;
    pageLimit: number;
  }): Observable<ApiResponse<SupportPaymentsPage>> {
    return this.post(apiUrl`/support/app/v2/payments/list`, request);
  }

  /** Reads the booking or payment that a question is about. Emits null if there is none, or if the call fails. */
  getAttachment(
    data: SupportAttachmentRef = {},
    isDetailed = false,
  ): Observable<SupportSubject | null> {
    // The order of the two operators matters. A failure first becomes a stream that ends without a
    // value, and `defaultIfEmpty` then supplies the null. Subscribers thus get null for a failed
    // call just as for a missing booking.
    return this.readAttachment(data, isDetailed).pipe(
      catchError(() => EMPTY),
      defaultIfEmpty(null),
    );
  }

  private readAttachment(
    { reservationId, reservationType, paymentId, paymentVersion = '' }: SupportAttachmentRef,
    isDetailed: boolean,
  ): Observable<SupportSubject | null> {
    // The payment comes first: if a reference has both ids, the booking is ignored. Without a
    // version, an empty `paymentVersion` is sent.
    if (paymentId) {
      return dataOf(
        this.get<SupportPayment>(
          apiUrl`/support/app/v2/payments/${paymentId}?paymentVersion=${paymentVersion}`,
        ),
      ).pipe(map(paymentSubject));
    }
    // Meeting rooms have their own service, so the type decides which one is called below.
    const isRoom = reservationType === ProductType.MEETING_ROOM;
    // Both an id and one of the two supported types are needed. For example, an id without a type
    // gives null, and no request is sent.
    if (!reservationId || !(isRoom || reservationType === ProductType.INDIVIDUAL)) {
      return of(null);
    }
    // Just one of the two is called, and its result is cast below to a common shape, in which
    // `reservation` may be missing.
    const call = isRoom
      ? this.rooms.getMeetingRoomReservationDetail(reservationId)
      : this.reservations.getReservationById<SupportBooking>(reservationId);
    // The type from the reference is written after the spread, so it replaces any type in the
    // loaded booking. `isDetailed` adds both the people and the reference to the subject; a reply
    // without a booking becomes null.
    return dataOf(call as Observable<ApiResponse<{ reservation?: SupportBooking }>>).pipe(
      map(({ reservation }) =>
        reservation
          ? bookingSubject(
              { ...reservation, reservationType },
              { people: isDetailed, reference: isDetailed },
            )
          : null,
      ),
    );
  }

  /**
   * The type parameter is a promise to the compiler only; the reply is not checked at run time.
   */
  private get<T>(url: string): Observable<ApiResponse<T>> {
    return this.http.get<ApiResponse<T>>(url);
  }

  /**
   * Adds the `asMember` options, which `get()` does not pass. Both lists, of bookings and of
   * payments, are loaded this way.
   */
  private post<T>(url: string, request: object): Observable<ApiResponse<T>> {
    return this.http.post<ApiResponse<T>>(url, request, asMember);
  }
}
