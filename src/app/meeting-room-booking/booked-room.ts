import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { Observable } from 'rxjs';

import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
} from '../catalogue/workspaces-parser';
import type { ApiErrorItem, ApiResponse } from '../core/api/api-response.model';
import { ProductType } from '../core/constants/product-type';
import type { BookedSource, BookedView } from '../reservations/booking/booked-source';
import { MeetingRoomFailureService } from '../reservations/meeting-rooms/meeting-room-failure.service';
import type {
  MeetingRoomReservation,
  MeetingRoomReservationSummary,
} from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { toReservationError } from '../reservations/meeting-rooms/room-refusal';
import { PromotionPage } from '../ui/promotion/promotion-page';
import { MeetingRoomBookingDetailsContentComponent } from './components/meeting-room-booking-details-content.component';
import { slotsPathOf } from './room-reservation-view';

/** Gives the page "Booking Confirmed!" the data of a meeting room. */
@Injectable()
export class BookedRoom implements BookedSource<MeetingRoomReservationSummary> {
  private readonly reservations = inject(MrReservationService);
  private readonly failures = inject(MeetingRoomFailureService);
  private readonly pages = inject(NavController);

  readonly product = ProductType.MEETING_ROOM;
  readonly idParam = 'reservationId';
  readonly details = MeetingRoomBookingDetailsContentComponent;
  readonly shareLabel = 'Share Booking Details';
  readonly promotionPage = PromotionPage.MEETING_ROOM_BOOKING_SUCCESS;
  readonly policyPath = '/meeting-room/workspaces/policy/cancellation';

  getBooking(id: string): Observable<ApiResponse<MeetingRoomReservationSummary>> {
    return this.reservations.getMRBookingSummary(id, { isQuiet: true });
  }

  viewOf({ reservation, cancellationPolicy }: MeetingRoomReservationSummary): BookedView {
    const { workspace, meetingroominventory } = reservation;
    return {
      picture: meetingroominventory.images?.[0],
      workspaceId: workspace._id,
      workspaceName: getWorkspaceDisplayName(workspace),
      address: {
        ...workspace.directions,
        loc: workspace.loc,
        address: getFormattedWorkspaceLocation(workspace),
      },
      policy: cancellationPolicy?.data?.content,
      batchId: '',
      reservationId: reservation._id,
    };
  }

  /** Shows the `error` of a failed or cancelled booking. Returns whether there was one. */
  showFailure({ errors, data }: { errors?: ApiErrorItem[]; data?: unknown }): boolean {
    const { error, reservation } = (data ?? {}) as Partial<MeetingRoomReservationSummary>;
    if (error) {
      this.failures.handleReservationFailure(toReservationError(errors?.[0]), {
        callback: reservation && (() => void this.beginAgain(reservation)),
      });
    }
    return error !== undefined;
  }

  /** Opens the choice of slots over Home, so that Back does not lead to the page of a failed booking. */
  private async beginAgain(reservation: MeetingRoomReservation): Promise<void> {
    await this.pages.navigateRoot('/tabs/feed', { animated: false });
    await this.pages.navigateForward(slotsPathOf(reservation));
  }
}
