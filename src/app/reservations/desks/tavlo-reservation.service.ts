/*
 * Sends the HTTP calls of a desk booking, from creating a prebooking through changing and
 * confirming it to cancelling reservations. The service stores nothing about a booking: callers
 * pass in the id and get the server's reply back as an Observable. As is usual with HttpClient, a
 * request goes out only on subscription, and a second subscription sends it again. Some methods
 * pipe failures into `ErrorService.handleError`, while others let them reach the subscriber, so
 * check which kind a method is before you rely on an error being shown. Instructions for the HTTP
 * interceptors travel in the `params` option as metadata.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, type Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import { asMemberNeedingData } from '../../core/api/as-member';
import {
  InterceptorHttpParams,
  type InterceptorMetadata,
  needingData,
  SideEffectType,
} from '../../core/api/interceptor-http-params';
import { ErrorService, type QuietOption } from '../../core/errors/error.service';
import { LoginOriginType } from '../../core/session/session.model';
import type { CampaignPromoList } from '../../checkout/payment.model';
import type {
  CancelReservationsRequest,
  ColleagueListPage,
  ColleagueListRequest,
  DeskBookingConfirmation,
  DeskBookingState,
  DeskPrebooking,
  DeskPrebookingCalendar,
  DeskPrebookingInitiateRequest,
  DeskPrebookingStatus,
  DeskPrebookingSummary,
  DeskReservationError,
  MemberReservationCancellation,
  SelfBookability,
} from './desk-prebooking.model';
import type { PaymentSummary } from '../../checkout/payment-summary.model';

/** The reply to a call about a prebooking. When the server refuses, the first of `errors` can say why. */
export type DeskReply<T> = Omit<ApiResponse<T>, 'errors'> & { errors?: DeskReservationError[] };

/** Creates, changes, confirms and cancels desk bookings on the server. */
@Injectable({ providedIn: 'root' })
export class TavloReservationService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  /**
   * `handleError` is passed to `catchError` as a bare function, here and in the other methods that
   * use it. It is therefore not called as a method of the service, and has to work without that
   * `this`.
   */
  initiateDeskBooking(
    request: DeskPrebookingInitiateRequest,
  ): Observable<DeskReply<DeskPrebookingSummary>> {
    return this.http
      .post<DeskReply<DeskPrebookingSummary>>(
        apiUrl`/reservations/desk/app/v2/prebook/`,
        request,
        needingData,
      )
      .pipe(catchError(this.errors.handleError));
  }

  /**
   * `isQuiet` is taken out first so that it does not end up in the interceptor metadata. The other
   * options are spread after `needsData: true`, so an option of the same name would win. For
   * example, `{ isQuiet: true }` sends the metadata `{ needsData: true }` and skips the shared
   * error handling, which leaves the caller to deal with a failure.
   */
  getDeskPrebookingSummary(
    id: string,
    { isQuiet, ...options }: QuietOption & InterceptorMetadata = {},
  ): Observable<DeskReply<DeskPrebookingSummary>> {
    const call = this.http.get<DeskReply<DeskPrebookingSummary>>(
      apiUrl`/reservations/desk/app/v2/prebook/${id}/`,
      {
        params: new InterceptorHttpParams({ interceptorMetadata: { needsData: true, ...options } }),
      },
    );
    return isQuiet ? call : call.pipe(catchError(this.errors.handleError));
  }

  /** A 403 does not open the sign-in, because the app also makes this call automatically. */
  getDeskPrebookingStatus(id: string): Observable<DeskReply<DeskPrebookingStatus>> {
    // Although this is only a read, it carries the same two side effects as `confirmDeskBooking`.
    // There is no `catchError`, so the code that checks the status has to handle a failed call
    // itself.
    return this.http.get<DeskReply<DeskPrebookingStatus>>(
      apiUrl`/reservations/desk/app/v2/prebook/${id}/status`,
      {
        params: new InterceptorHttpParams({
          interceptorMetadata: {
            sideEffectType: [SideEffectType.USER_DEFAULT_ACCOUNT, SideEffectType.WALLET_BALANCE],
            pass403Callback: true,
          },
        }),
      },
    );
  }

  /**
   * Reading, adding and removing a coupon share the address from `promoUrl` and differ only in the
   * HTTP method. None of the three handles errors, so a refused coupon code reaches the caller as
   * a failure.
   */
  getTavloReservationCampaignPromo(id: string): Observable<ApiResponse<CampaignPromoList>> {
    return this.http.get<ApiResponse<CampaignPromoList>>(promoUrl(id));
  }

  addDeskPrebookingCoupon(id: string, code: string): Observable<ApiResponse> {
    return this.http.put<ApiResponse>(promoUrl(id), { code });
  }

  removeDeskPrebookingCoupon(id: string, code: string): Observable<ApiResponse> {
    // `HttpClient.delete` has no argument for a body, so the code has to go under `body` in the
    // options. `put` takes the same object directly as its second argument.
    return this.http.delete<ApiResponse>(promoUrl(id), { body: { code } });
  }

  /** Asks whether the member may book a desk for themself in this workspace on this date. */
  getSelfUserBookability(
    workspaceId: string,
    selectedDate: string,
  ): Observable<ApiResponse<SelfBookability>> {
    // Needs no prebooking id, so it can be asked before `initiateDeskBooking`. Failures go to the
    // caller.
    return this.http.post<ApiResponse<SelfBookability>>(
      apiUrl`/reservations/desk/app/v2/self-bookability`,
      { workspaceId, selectedDate },
      needingData,
    );
  }

  /**
   * Uses `asMemberNeedingData` where the neighbouring reads use `needingData`, and leaves failures
   * to the caller.
   */
  getColleaguesForDeskBooking(
    id: string,
    request: ColleagueListRequest,
  ): Observable<ApiResponse<ColleagueListPage>> {
    return this.http.post<ApiResponse<ColleagueListPage>>(
      apiUrl`/reservations/desk/app/v2/prebook/${id}/colleagues`,
      request,
      asMemberNeedingData,
    );
  }

  getCalendar(id: string): Observable<DeskReply<DeskPrebookingCalendar>> {
    return this.http
      .get<DeskReply<DeskPrebookingCalendar>>(
        apiUrl`/reservations/desk/app/v2/prebook/${id}/calendar`,
        needingData,
      )
      .pipe(catchError(this.errors.handleError));
  }

  /** Replaces one part of the prebooking. `body` contains the whole part, for example all dates. */
  updateDeskBookingState<State extends DeskBookingState>(
    id: string,
    state: State,
    body: Pick<DeskPrebooking, State>,
  ): Observable<DeskReply<DeskPrebookingSummary>> {
    // `state` is both the last part of the path and the key that `body` must have. The type
    // parameter ties the two together, so the compiler rejects a body that belongs to another part
    // of the prebooking. The reply has the same type as that of `getDeskPrebookingSummary`, so a
    // caller can use it in place of the earlier summary.
    return this.http
      .put<DeskReply<DeskPrebookingSummary>>(
        apiUrl`/reservations/desk/app/v2/prebook/${id}/${state}`,
        body,
      )
      .pipe(catchError(this.errors.handleError));
  }

  getDeskPrebookingPaymentSummary(id: string): Observable<ApiResponse<PaymentSummary>> {
    return this.http
      .get<ApiResponse<PaymentSummary>>(
        apiUrl`/reservations/desk/app/v2/prebook/${id}/paymentsummary`,
        needingData,
      )
      .pipe(catchError(this.errors.handleError));
  }

  /**
   * The id in the path says everything, so the body is an empty object. Failures are not handled
   * here: the caller receives the HTTP error and has to tell the member what became of the
   * booking.
   */
  confirmDeskBooking(id: string): Observable<DeskReply<DeskBookingConfirmation>> {
    return this.http.put<DeskReply<DeskBookingConfirmation>>(
      apiUrl`/reservations/desk/app/v2/prebook/${id}/confirm`,
      {},
      {
        params: new InterceptorHttpParams({
          interceptorMetadata: {
            loginOriginType: LoginOriginType.ReserveASpaceLogin,
            sideEffectType: [SideEffectType.USER_DEFAULT_ACCOUNT, SideEffectType.WALLET_BALANCE],
          },
        }),
      },
    );
  }

  /**
   * Takes the id of a reservation, not of a prebooking. Despite the `cancel` in its path, this GET
   * only reads the details, and `cancelReservations` does the cancelling.
   */
  getMembersReservationStatusDetails(
    reservationId: string,
  ): Observable<ApiResponse<MemberReservationCancellation>> {
    return this.http
      .get<ApiResponse<MemberReservationCancellation>>(
        apiUrl`/reservations/app/v2/${reservationId}/cancel/`,
        needingData,
      )
      .pipe(catchError(this.errors.handleError));
  }

  cancelReservations(
    request: CancelReservationsRequest,
  ): Observable<ApiResponse<{ cancelledReservations: string[] }>> {
    // The reply lists the cancelled reservations separately from the request, so a caller can
    // compare the two instead of assuming that all went through. Only the wallet balance is named
    // as a side effect here, not the default account.
    return this.http
      .put<ApiResponse<{ cancelledReservations: string[] }>>(
        apiUrl`/reservations/app/v2/cancel`,
        request,
        {
          params: new InterceptorHttpParams({
            interceptorMetadata: { sideEffectType: [SideEffectType.WALLET_BALANCE] },
          }),
        },
      )
      .pipe(catchError(this.errors.handleError));
  }
}

/**
 * Being a `const` below the class, it has no value until the whole module has run. That is enough
 * for the methods, which run later, but a static field of the class could not use it.
 */
const promoUrl = (id: string) => apiUrl`/reservations/desk/app/v2/prebook/${id}/campaign-promo`;
