import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject, catchError, forkJoin, map, type Observable, of, tap } from 'rxjs';

import type { PaymentSummary } from '../checkout/payment-summary.model';
import {
  type CampaignPromoCoupon,
  type CampaignPromoList,
  CartEntityType,
} from '../checkout/payment.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import type { ApiErrorItem, ApiResponse } from '../core/api/api-response.model';
import { isGoodReply } from '../core/api/reply';
import { ProductType } from '../core/constants/product-type';
import { UserService } from '../core/session/user.service';
import type {
  BookingFlow,
  BookingPrice,
  ConfirmationReport,
} from '../reservations/booking/booking-flow';
import { MeetingRoomFailureService } from '../reservations/meeting-rooms/meeting-room-failure.service';
import type { MeetingRoomReservationSummary } from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { toReservationError } from '../reservations/meeting-rooms/room-refusal';
import { RoomConfirmationDetailsComponent } from './components/room-confirmation-details.component';
import { MrReservationConfirmationService } from './mr-reservation-confirmation.service';
import { isBooked, successPathOf } from './room-reservation-view';

/** The error for a room that is booked already, and must not be paid for again. */
const BOOKED: ApiErrorItem = { errorCode: 'BOOKED', errorMessage: '' };

/** Adapts the booking of a meeting room to the shared pages for the price and the payment. */
@Injectable({ providedIn: 'root' })
export class MeetingRoomBookingFlow implements BookingFlow<MeetingRoomReservationSummary> {
  private readonly reservations = inject(MrReservationService);
  private readonly confirmation = inject(MrReservationConfirmationService);
  private readonly failures = inject(MeetingRoomFailureService);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);
  private readonly account = inject(UserService).defaultAccount;

  readonly product = ProductType.MEETING_ROOM;
  readonly entityType = CartEntityType.MEETING_ROOM_RESERVATION;
  readonly idParam = 'reservationId';
  readonly title = 'Workspace Offers';
  readonly details = RoomConfirmationDetailsComponent;
  readonly couponAppliedSuccessModalToggle$ = new BehaviorSubject(false);

  eventIds(reservationId: string): { reservationId: string } {
    return { reservationId };
  }

  confirmPath(id: string): string {
    return `/meeting-room/book/confirm/${id}`;
  }

  /**
   * Removes the `action` that the server suggests, because for a room only the balance decides about the next step.
   * Refuses reservations that are booked, cancelled or failed, because the server names a price for them, too.
   */
  getPaymentSummary(id: string): Observable<ApiResponse<PaymentSummary>> {
    return forkJoin({
      reply: this.reservations.getMRBookingPayment(id),
      room: this.reservations
        .getMRBookingSummary(id, { isQuiet: true })
        .pipe(catchError(() => of(null))),
    }).pipe(
      map(({ reply, room }) => {
        if (room?.data?.error) {
          return { success: false, errors: room.errors };
        }
        if (isBooked(room)) {
          return { success: false, errors: [BOOKED] };
        }
        if (!isGoodReply(reply)) {
          return reply;
        }
        const paymentConfigs = reply.data.paymentConfigs.map((config) => ({
          ...config,
          action: undefined,
        }));
        return { ...reply, data: { ...reply.data, paymentConfigs } };
      }),
    );
  }

  showRefusal(id: string, errors: readonly ApiErrorItem[] | undefined, onClose: () => void): void {
    if (errors?.includes(BOOKED)) {
      void this.pages.navigateRoot(successPathOf(id));
    } else {
      this.failures.handleReservationFailure(toReservationError(errors?.[0]), {
        callback: onClose,
      });
    }
  }

  confirmWithWallet(id: string, credits?: number): Promise<void> {
    return this.confirmation.confirmMeetingRoomReservationWithWallet(id, credits);
  }

  getCoupons(id: string): Observable<ApiResponse<CampaignPromoList>> {
    return this.reservations.getMRReservationCampaignPromo(id);
  }

  applyCoupon(id: string, code: string): Observable<ApiResponse> {
    return this.reservations.addMeetingRoomBookingCoupon(id, code).pipe(
      tap(({ success }) => {
        this.couponAppliedSuccessModalToggle$.next(success);
      }),
    );
  }

  removeCoupon(id: string, code: string): Observable<ApiResponse> {
    return this.reservations.removeMeetingRoomBookingCoupon(id, code);
  }

  /** Counts only the coupons that the member can use. */
  countOffers(coupons: readonly CampaignPromoCoupon[]): number {
    return coupons.filter(({ eligibility }) => eligibility.eligible).length;
  }

  getSummary(id: string): Observable<ApiResponse<MeetingRoomReservationSummary>> {
    return this.reservations.getMRBookingSummary(id);
  }

  priceOf({ pricing }: MeetingRoomReservationSummary): BookingPrice {
    return pricing;
  }

  /** The summary does not say which account pays for the room, so it is the one that the member has selected. */
  accountOf(): ProductType | null {
    return this.account();
  }

  trackStep(reservationId: string, report: ConfirmationReport): void {
    const { step, appliedCode, eligibleCodes, credits } = report;
    const about = { product: this.product, reservationId, ...credits };
    if (step === 'READY' || step === 'FAILED') {
      this.analytics.track('BOOKING_CONFIRM_PAGE_VIEWED', {
        ...about,
        workspaceOffersApplicable: eligibleCodes,
      });
    } else {
      this.analytics.track('BOOKING_PROCEED_CLICKED', {
        ...about,
        workspaceOfferApplied: appliedCode,
      });
    }
  }
}
