import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { isGoodReply } from '../core/api/reply';
import { ProductType } from '../core/constants/product-type';
import type { BookedSource, BookedView } from '../reservations/booking/booked-source';
import {
  type ParsedBookingSuccessData,
  parseBookingSuccessResponse,
} from '../reservations/desks/desk-booking-parser';
import type { BookingSuccessDetails } from '../reservations/desks/desk-prebooking.model';
import { ReservationService } from '../reservations/reservation.service';
import { PromotionPage } from '../ui/promotion/promotion-page';
import { TavloBookedDetailsComponent } from './components/tavlo-booked-details.component';

/** Gives the page "Booking Confirmed!" the desks that were booked together. */
@Injectable()
export class BookedDesks implements BookedSource<ParsedBookingSuccessData> {
  private readonly reservations = inject(ReservationService);

  readonly product = ProductType.INDIVIDUAL;
  readonly idParam = 'batchId';
  readonly details = TavloBookedDetailsComponent;
  readonly promotionPage = PromotionPage.TAVLO_DESK_BOOKING_SUCCESS;
  readonly policyPath = '/tavlo/workspaces/policy/cancellation';

  getBooking(batchId: string): Observable<ApiResponse<ParsedBookingSuccessData>> {
    return this.reservations.getBookingSuccessDetails<BookingSuccessDetails>(batchId).pipe(
      map((reply) => ({
        ...reply,
        data: isGoodReply(reply) ? parseBookingSuccessResponse(reply.data) : undefined,
      })),
    );
  }

  viewOf(booking: ParsedBookingSuccessData, batchId: string): BookedView {
    const { workspace, addressData, cancellationPolicy, reservations } = booking;
    return {
      picture: workspace.spaceImage,
      workspaceId: workspace._id,
      workspaceName: workspace.displayName,
      address: addressData.addressObj,
      policy: cancellationPolicy?.data?.content,
      batchId,
      reservationId: reservations[0]?._id,
    };
  }

  showFailure(): boolean {
    return false;
  }
}
