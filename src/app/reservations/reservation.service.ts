import { HttpClient } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { catchError, map, type Observable, of, Subject } from 'rxjs';

import { AnalyticsService } from '../core/analytics/analytics.service';
import type { BookingEventProps } from '../core/analytics/booking-event-props.model';
import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { asMember } from '../core/api/as-member';
import { InterceptorHttpParams } from '../core/api/interceptor-http-params';
import { isGoodReply } from '../core/api/reply';
import type { BookingListTab } from './booking-list-tab';
import { BookingMemberType } from './booking-member-type';
import { BookingErrorMessages } from './reservation-error-messages';
import { ProductType } from '../core/constants/product-type';
import { ErrorTrackingService } from '../core/errors/error-tracking.service';
import { ErrorService, type QuietOption } from '../core/errors/error.service';
import type {
  BookedWorkspacesPage,
  BookedWorkspacesRequest,
  BookingShareContent,
  BookingsPage,
  CancelledBookingInfo,
  PostBookingActions,
  ReservationReply,
} from './reservation.model';

/**
 * Loads reservations for several areas of the app, and tells these areas about changes. Each area passes its own record
 * type as `T`.
 */
@Injectable({ providedIn: 'root' })
export class ReservationService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly analytics = inject(AnalyticsService);

  private readonly bookingListUpdateSubject = new Subject<void>();
  private readonly cancelled = signal<readonly string[]>([]);
  private readonly reloadedFor = new Set<string>();

  getReservationById<T>(
    id: string,
    { isQuiet }: QuietOption = {},
  ): Observable<ApiResponse<ReservationReply<T>>> {
    const call = this.http.get<ApiResponse<ReservationReply<T>>>(
      apiUrl`/reservations/desk/app/v2/${id}`,
    );
    return isQuiet ? call : call.pipe(catchError(this.errors.handleError));
  }

  /** A 403 does not open the sign-in, because the list has its own view for visitors who are not signed in. */
  getReservationsList<T>(
    products: readonly ProductType[],
    status: BookingListTab,
    pageNo: number,
    pageLimit = 10,
  ): Observable<ApiResponse<BookingsPage<T>>> {
    return this.http.post<ApiResponse<BookingsPage<T>>>(
      apiUrl`/users/app/v2/bookings/list/`,
      { status, products, pageNo, pageLimit },
      { params: new InterceptorHttpParams({ interceptorMetadata: { pass403Callback: true } }) },
    );
  }

  getBookedWorkspacesList<T>(
    request: BookedWorkspacesRequest,
  ): Observable<ApiResponse<BookedWorkspacesPage<T>>> {
    return this.http.post<ApiResponse<BookedWorkspacesPage<T>>>(
      apiUrl`/users/app/v2/recently-booked-spaces`,
      request,
      asMember,
    );
  }

  shouldTriggerReservationEvent(): Observable<boolean> {
    return this.http
      .get<ApiResponse<{ isEligibleForEventTracking: boolean }>>(
        apiUrl`/reservations/app/v2/events`,
      )
      .pipe(map((reply) => isGoodReply(reply) && reply.data.isEligibleForEventTracking));
  }

  getBookingSuccessDetails<T>(batchId: string): Observable<ApiResponse<T>> {
    return this.http.get<ApiResponse<T>>(apiUrl`/reservations/app/v2/info/${batchId}`);
  }

  /** `id` is the reservation's id for a meeting room, and the batch's id for desks. */
  getBookingSuccessShareContent(
    product: ProductType,
    id: string,
  ): Observable<ApiResponse<BookingShareContent>> {
    if (!id) {
      this.errorTracking.debugError(
        'Tried calling booking share API without reservationId / batchId',
        { product },
      );
      return of({ success: false, reason: BookingErrorMessages.shareBookingWithoutId });
    }
    const url =
      product === ProductType.MEETING_ROOM
        ? apiUrl`/reservations/meeting-room/app/v2/${id}/share`
        : apiUrl`/reservations/app/v2/share/${id}`;
    return this.http
      .get<ApiResponse<BookingShareContent>>(url)
      .pipe(catchError(this.errors.handleError));
  }

  /** A meeting room has no batch: its `batchId` is empty. */
  fetchPostBookingActions(
    batchId: string,
    reservationId: string,
  ): Observable<ApiResponse<PostBookingActions>> {
    return this.http.get<ApiResponse<PostBookingActions>>(
      apiUrl`/reservations/app/v2/post-booking?batchId=${batchId}&reservationId=${reservationId}`,
    );
  }

  postReservationConfirmation(booking: BookingEventProps): void {
    this.shouldTriggerReservationEvent()
      .pipe(catchError(() => of(false)))
      .subscribe((isWanted) => {
        if (isWanted) {
          this.analytics.track('USER_ACTIVATED_BOOKED', booking);
        }
      });
  }

  postReservationCancellation(cancelled: CancelledBookingInfo): void {
    const { members, workspaceDetailsData: workspace } = cancelled;
    const countOf = (...types: BookingMemberType[]) =>
      members?.filter(({ type }) => type && types.includes(type)).length;
    this.analytics.track('BOOKING_CANCELLED', {
      product: ProductType.INDIVIDUAL,
      bookingId: cancelled.bookingId,
      bookingType: cancelled.isFreeTrial ? 'Free Trial' : 'Subscription',
      cancelledDate: [cancelled.cancelledDate],
      noOfGuests: countOf(BookingMemberType.USER_GUEST, BookingMemberType.CORPORATE_GUEST),
      noOfColleagues: countOf(BookingMemberType.COLLEAGUE),
      workspaceId: workspace?._id,
      workspaceSlug: workspace?.slug,
      spaceType: workspace?.spaceType,
      workspaceName: workspace?.name,
    });
  }

  /** Lets cards that are already loaded show the cancellation at once. */
  markAsCancelled(reservationId: string): void {
    this.cancelled.update((ids) => [...ids, reservationId]);
  }

  /** Whether `markAsCancelled` was called for the reservation. Its loaded record may not show the cancellation yet. */
  hasJustCancelled(reservationId: string): boolean {
    return this.cancelled().includes(reservationId);
  }

  /** Makes pages load their bookings again, because the server may have confirmed this one. Only once for each `id`. */
  reloadBookingsOnce(id: string): void {
    if (!this.reloadedFor.has(id)) {
      this.reloadedFor.add(id);
      this.setBookingListUpdate();
    }
  }

  /** Makes pages load their bookings again. Call it after a lost answer, too, because a booking may have changed. */
  setBookingListUpdate(): void {
    this.bookingListUpdateSubject.next();
  }

  getBookingListUpdate(): Observable<void> {
    return this.bookingListUpdateSubject.asObservable();
  }
}
