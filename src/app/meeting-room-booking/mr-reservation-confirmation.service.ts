import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { PaymentMode } from '../checkout/payment.model';
import type { ApiResponse } from '../core/api/api-response.model';
import { ProductType } from '../core/constants/product-type';
import { MeetingRoomFailureService } from '../reservations/meeting-rooms/meeting-room-failure.service';
import type { MeetingRoomReservationSummary } from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { toReservationError } from '../reservations/meeting-rooms/room-refusal';
import { WalletConfirmationService } from '../reservations/wallet-confirmation.service';
import { bookingEventOf } from './room-reservation-view';

/** Turns a held room into one that is booked and paid from the wallet. */
@Injectable({ providedIn: 'root' })
export class MrReservationConfirmationService {
  private readonly reservations = inject(MrReservationService);
  private readonly failures = inject(MeetingRoomFailureService);
  private readonly wallet = inject(WalletConfirmationService);

  /** `price` only goes into the reports. */
  confirmMeetingRoomReservationWithWallet(
    reservationId: string,
    price?: number,
  ): Observable<ApiResponse<MeetingRoomReservationSummary>> {
    return this.wallet.confirm<
      MeetingRoomReservationSummary,
      ApiResponse<MeetingRoomReservationSummary>
    >(this.reservations.confirmMeetingRoomReservation(reservationId), {
      product: ProductType.MEETING_ROOM,
      isBooked: (summary) => !!summary?.reservation,
      describe: (summary) =>
        summary ? bookingEventOf(summary, { paymentMode: PaymentMode.DOVUZEVAVE, price }) : {},
      explain: (error, refused) => {
        this.failures.handleReservationFailure(toReservationError(error), {
          workspaceId: refused?.reservation?.workspace._id,
          capacity: refused?.reservation?.meetingroominventory.capacity,
          selectedDate: refused?.reservation?.reservationDate,
        });
      },
    });
  }
}
