import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of, switchMap, throwError } from 'rxjs';

import type { CampaignPromoList } from '../../checkout/payment.model';
import type { PaymentSummary } from '../../checkout/payment-summary.model';
import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import {
  needingData,
  InterceptorHttpParams,
  type InterceptorMetadata,
  refreshing,
  SideEffectType,
} from '../../core/api/interceptor-http-params';
import { ReservationStatus } from '../../core/constants/reservation-status';
import { ErrorService, type QuietOption } from '../../core/errors/error.service';
import type { ReservationReply } from '../reservation.model';
import type {
  MeetingRoomBookingData,
  MeetingRoomReservation,
  MeetingRoomReservationError,
  MeetingRoomReservationInitiateRequest,
  MeetingRoomReservationSummary,
} from './meeting-room-reservation.model';
import { toRefusal } from './room-refusal';

/** Books and cancels rooms. `initiateMeetingRoomReservation` keeps a room free and returns the id for later calls. */
@Injectable({ providedIn: 'root' })
export class MrReservationService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  getMeetingRoomBookingData(
    workspaceId: string,
    capacity: string,
    date: string,
  ): Observable<ApiResponse<MeetingRoomBookingData>> {
    return this.http.get<ApiResponse<MeetingRoomBookingData>>(
      apiUrl`/reservations/meeting-room/app/v2/room-list/${workspaceId}/${capacity}?date=${date}`,
    );
  }

  /** A 403 opens the sign-in, so it needs no message. After a 401, the page opens the sign-in itself. */
  initiateMeetingRoomReservation(
    request: MeetingRoomReservationInitiateRequest,
  ): Observable<ApiResponse<{ reservation: { _id: string } }>> {
    return this.http
      .post<ApiResponse<{ reservation: { _id: string } }>>(
        apiUrl`/reservations/meeting-room/app/v2/initiate`,
        request,
        {
          params: new InterceptorHttpParams({
            interceptorMetadata: { needsData: true, pass401Callback: true },
          }),
        },
      )
      .pipe(
        catchError((failure: unknown) =>
          failure instanceof HttpErrorResponse && failure.status === 403
            ? throwError(() => failure)
            : this.errors.handleError(failure),
        ),
      );
  }

  /** A 403 does not open the sign-in, because the app also makes this call automatically. */
  getMRBookingStatus(id: string): Observable<ApiResponse<{ error?: MeetingRoomReservationError }>> {
    return this.http.get<ApiResponse<{ error?: MeetingRoomReservationError }>>(
      apiUrl`/reservations/meeting-room/app/v2/${id}/status`,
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

  getMRBookingSummary(
    id: string,
    { isQuiet, ...options }: QuietOption & InterceptorMetadata = {},
  ): Observable<ApiResponse<MeetingRoomReservationSummary>> {
    const call = this.http
      .get<ApiResponse<MeetingRoomReservationSummary>>(
        apiUrl`/reservations/meeting-room/app/v2/${id}/`,
        {
          params: new InterceptorHttpParams({
            interceptorMetadata: { needsData: true, ...options },
          }),
        },
      )
      .pipe(map(refusedWhenFailed));
    return isQuiet ? call : call.pipe(catchError(this.errors.handleError));
  }

  getMRReservationCampaignPromo(id: string): Observable<ApiResponse<CampaignPromoList>> {
    return this.http.get<ApiResponse<CampaignPromoList>>(promoUrl(id));
  }

  addMeetingRoomBookingCoupon(id: string, code: string): Observable<ApiResponse> {
    return this.http.put<ApiResponse>(promoUrl(id), { code });
  }

  removeMeetingRoomBookingCoupon(id: string, code: string): Observable<ApiResponse> {
    return this.http.delete<ApiResponse>(promoUrl(id), { body: { code } });
  }

  getMRBookingPayment(id: string): Observable<ApiResponse<PaymentSummary>> {
    return this.http
      .get<ApiResponse<PaymentSummary>>(
        apiUrl`/reservations/meeting-room/app/v2/${id}/paymentsummary`,
        needingData,
      )
      .pipe(catchError(this.errors.handleError));
  }

  getMeetingRoomReservationDetail(
    id: string,
    { isQuiet }: QuietOption = {},
  ): Observable<ApiResponse<ReservationReply<MeetingRoomReservation>>> {
    const call = this.http.get<ApiResponse<ReservationReply<MeetingRoomReservation>>>(
      apiUrl`/reservations/meeting-room/app/v2/${id}/details`,
    );
    return isQuiet ? call : call.pipe(catchError(this.errors.handleError));
  }

  confirmMeetingRoomReservation(
    id: string,
  ): Observable<ApiResponse<MeetingRoomReservationSummary>> {
    return this.http
      .post<ApiResponse<MeetingRoomReservationSummary>>(
        apiUrl`/reservations/meeting-room/app/v2/${id}/confirm`,
        {},
        refreshing(SideEffectType.WALLET_BALANCE),
      )
      .pipe(
        map(refusedWhenFailed),
        switchMap((reply) => {
          const { workspace }: Partial<MeetingRoomReservation> = reply.data?.reservation ?? {};
          if (reply.success || workspace) {
            return of(reply);
          }
          // A refusal may lack the workspace. Load it, because the way back to the other rooms needs it.
          return this.getMRBookingSummary(id, { isQuiet: true }).pipe(
            map(({ data }) => ({ ...reply, data })),
            catchError(() => of(reply)),
          );
        }),
      );
  }

  cancelMeetingRoomReservation(id: string): Observable<ApiResponse> {
    return this.http
      .put<ApiResponse>(
        apiUrl`/reservations/meeting-room/app/v2/${id}/cancel/`,
        {},
        refreshing(SideEffectType.WALLET_BALANCE),
      )
      .pipe(catchError(this.errors.handleError));
  }
}

const promoUrl = (id: string) => apiUrl`/reservations/meeting-room/app/v2/${id}/campaign-promo`;

const WAS_CANCELLED: MeetingRoomReservationError = {
  type: 'PROCESSING_ERROR',
  errorMessage: 'This booking has been cancelled.',
};

/** Turns the reply about a failed or cancelled reservation into a refusal. The server sends it as a success. */
function refusedWhenFailed(
  reply: ApiResponse<MeetingRoomReservationSummary>,
): ApiResponse<MeetingRoomReservationSummary> {
  const { data } = reply;
  if (!reply.success || !data) {
    return reply;
  }
  // The answer to a confirmation may lack the reservation.
  const summary: Partial<MeetingRoomReservationSummary> = data;
  const isCancelled = summary.reservation?.bookingStatus === ReservationStatus.CANCELLED;
  const error = data.error ?? (isCancelled ? WAS_CANCELLED : undefined);
  return error
    ? { ...reply, success: false, data: { ...data, error }, errors: [toRefusal(error)] }
    : reply;
}
