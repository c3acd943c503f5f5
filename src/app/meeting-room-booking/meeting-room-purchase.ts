import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';

import { REFUND_NOTE, UNKNOWN_ERROR_REASON } from '../checkout/booking-failure-modals';
import { CartEntityType, type CartItem, PaymentMode } from '../checkout/payment.model';
import type { Purchase, PurchaseOutcome, PurchasePanel } from '../checkout/purchase';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { answerOrFailure, answerOrNull, answerOrRefusal } from '../core/api/answer';
import type { ApiResponse } from '../core/api/api-response.model';
import { isGoodReply, refusalIn } from '../core/api/reply';
import { ProductType } from '../core/constants/product-type';
import { getMeetingRoomReservationErrorModalConfig } from '../reservations/meeting-rooms/meeting-room-failure-modals';
import type { MeetingRoomReservationSummary } from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { toReservationError } from '../reservations/meeting-rooms/room-refusal';
import { MeetingRoomReservationErrorType } from '../reservations/reservation-errors';
import { ReservationService } from '../reservations/reservation.service';
import {
  bookingEventOf,
  halfHoursOf,
  isBooked,
  roomDetailsOf,
  slotsPathOf,
  successPathOf,
} from './room-reservation-view';

/** For calls that the app also makes automatically: they show no message, and a 403 does not open the sign-in. */
const QUIET = { isQuiet: true, pass403Callback: true };

/** A meeting room that is paid in rupees. */
@Injectable({ providedIn: 'root' })
export class MeetingRoomPurchase implements Purchase {
  private readonly rooms = inject(MrReservationService);
  private readonly reservations = inject(ReservationService);
  private readonly analytics = inject(AnalyticsService);
  /** The booking that `getPanel` has loaded last. */
  private summary?: MeetingRoomReservationSummary;

  readonly entityType = CartEntityType.MEETING_ROOM_RESERVATION;
  readonly product = ProductType.MEETING_ROOM;
  readonly creditsLabel = 'Booking Amount';
  readonly waitText = 'Confirming the booking. Please do not close or reload the screen.';

  getPanel(
    { _id }: CartItem,
    options: Partial<typeof QUIET> = {},
  ): Observable<PurchasePanel | null> {
    return this.rooms.getMRBookingSummary(_id, options).pipe(
      map((reply) => {
        if (!isGoodReply(reply)) {
          return null;
        }
        const { reservation, pricing } = reply.data;
        const room = roomDetailsOf(reservation);
        const panel = {
          heading: room.seaterLabel,
          lines: [room.place, room.formattedAddress, `${room.dateLabel}, ${room.timeLabel}`],
          credits: pricing.netAmount,
          goods: [_id, ...halfHoursOf(reservation)],
        };
        // Set this last: without `pricing`, the code above throws an error, and `getOutcome` would throw one, too.
        this.summary = reply.data;
        return panel;
      }),
    );
  }

  async getOutcome(item: CartItem, isAccepted: boolean): Promise<PurchaseOutcome | null> {
    const { _id } = item;
    const answer = await answerOrFailure(this.rooms.getMRBookingStatus(_id));
    const refusedCall = refusalIn(answer);
    const status: Partial<typeof answer> = refusedCall ?? answer;
    const { error = toReservationError(status.errors?.[0]) } = status.data ?? {};
    const isRefused = isAccepted && (error !== undefined || status.success === false);
    // After an accepted payment, a status without an error means that the room is booked. In all other cases, load the
    // booking itself to find out.
    const isGood = isAccepted && status.success && !isRefused;
    const summary = isGood ? null : await answerOrRefusal(this.ask(_id));
    if (isGood || isBooked(summary)) {
      this.reservations.setBookingListUpdate();
      void this.announce(item);
      return { type: 'SHOWN', page: successPathOf(_id) };
    }
    // Without a refusal, ask again later. If only the status call was refused, the booking itself decides: wait for it.
    if (!isRefused || (refusedCall && !summary)) {
      this.reservations.reloadBookingsOnce(_id);
      return null;
    }
    this.reservations.setBookingListUpdate();
    if (refusedCall && !summary?.data?.error) {
      // The server refuses to send the status, and the booking names no error. So there may be a booking.
      const type = MeetingRoomReservationErrorType.CONFIRM_API_HTTP_ERROR;
      const message = getMeetingRoomReservationErrorModalConfig({ type });
      return { type: 'REFUSED', reason: type, message: { ...message, instruction: REFUND_NOTE } };
    }
    const { reservation } = this.summary ?? {};
    return {
      type: 'REFUSED',
      reason: error?.type ?? UNKNOWN_ERROR_REASON,
      message: getMeetingRoomReservationErrorModalConfig(error, PaymentMode.INR_PAYMENT),
      beganOn: reservation?._id === _id ? slotsPathOf(reservation) : undefined,
    };
  }

  async getObstacle({ _id }: CartItem): Promise<PurchaseOutcome | null> {
    const reply = await answerOrRefusal(this.ask(_id));
    const { error = toReservationError(reply?.errors?.[0]), reservation } = reply?.data ?? {};
    if (error || reply?.success === false) {
      return {
        type: 'REFUSED',
        reason: error?.type ?? UNKNOWN_ERROR_REASON,
        message: getMeetingRoomReservationErrorModalConfig(
          error ?? { type: 'PROCESSING_ERROR', errorMessage: reply?.reason },
        ),
        beganOn: reservation && slotsPathOf(reservation),
      };
    }
    return isBooked(reply) ? { type: 'SHOWN', page: successPathOf(_id) } : null;
  }

  private ask(id: string): Observable<ApiResponse<MeetingRoomReservationSummary>> {
    return this.rooms.getMRBookingSummary(id, QUIET);
  }

  /** Reports the booking to analytics. The member does not wait for this. */
  private async announce(item: CartItem): Promise<void> {
    if (this.summary?.reservation._id !== item._id) {
      // The app was restarted after the payment.
      await answerOrNull(this.getPanel(item, QUIET));
    }
    const booking =
      this.summary?.reservation._id === item._id
        ? bookingEventOf(this.summary, {
            paymentMode: PaymentMode.INR_PAYMENT,
            price: this.summary.pricing.netAmount,
          })
        : { product: this.product, bookingType: 'Subscription' };
    this.analytics.trackBookingSuccess(booking);
    this.reservations.postReservationConfirmation(booking);
  }
}
