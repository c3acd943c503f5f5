import { inject, Injectable } from '@angular/core';

import { PaymentMode } from '../checkout/payment.model';
import { ProductType } from '../core/constants/product-type';
import { WalletConfirmationService } from '../reservations/booking/wallet-confirmation.service';
import { MeetingRoomFailureService } from '../reservations/meeting-rooms/meeting-room-failure.service';
import type { MeetingRoomReservation } from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { toReservationError } from '../reservations/meeting-rooms/room-refusal';
import { bookingEventOf, successPathOf } from './room-reservation-view';

/** Books a room that is kept free for the member, and pays for it from the wallet. */
@Injectable({ providedIn: 'root' })
export class MrReservationConfirmationService {
  private readonly reservations = inject(MrReservationService);
  private readonly failures = inject(MeetingRoomFailureService);
  private readonly wallet = inject(WalletConfirmationService);

  /** `price` is only sent to analytics. */
  confirmMeetingRoomReservationWithWallet(id: string, price?: number): Promise<void> {
    return this.wallet.confirm(this.reservations.confirmMeetingRoomReservation(id), {
      product: ProductType.MEETING_ROOM,
      successPathOf: () => successPathOf(id),
      describe: (summary) =>
        bookingEventOf(summary, { paymentMode: PaymentMode.DOVUZEVAVE, price }),
      showFailure: (error, refused) => {
        const {
          workspace,
          meetingroominventory,
          reservationDate,
        }: Partial<MeetingRoomReservation> = refused?.reservation ?? {};
        this.failures.handleReservationFailure(toReservationError(error), {
          workspaceId: workspace?._id,
          capacity: meetingroominventory?.capacity,
          selectedDate: reservationDate,
        });
      },
    });
  }
}
