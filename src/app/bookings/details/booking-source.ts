import { inject, Injectable, InjectionToken } from '@angular/core';
import { map, type Observable } from 'rxjs';

import type { Workspace } from '../../catalogue/workspace.model';
import { dataOf, hasData, Refusal } from '../../core/api/reply';
import { ProductType } from '../../core/constants/product-type';
import { PromotionPage } from '../../ui/promotion/promotion-page';
import { MrReservationService } from '../../reservations/meeting-rooms/mr-reservation.service';
import { ReservationService } from '../../reservations/reservation.service';
import {
  BookingCancellationService,
  type CancellationChoice,
} from './booking-cancellation.service';
import type {
  BookedDetails,
  BookingDetails,
  DeskBookingRecord,
  RoomBookingRecord,
} from './booking-details.model';
import { type ChargesSummary, deskFacts, roomFacts, toChargesSummary } from './charges-summary';
import { toDeskDetails } from './desk-details';
import { toRoomDetails } from './room-details';

/** Loads and cancels bookings for their pages. Each product has its own source. */
export interface BookingSource<Record = DeskBookingRecord | RoomBookingRecord> {
  readonly product: ProductType;
  /** The route parameter with the booking's id. */
  readonly idParam: string;
  readonly banners: 'TAVLO_DESK_BOOKING_DETAILS' | 'MEETING_ROOM_BOOKING_DETAILS';
  /** Loads a booking. A failed call shows a toast, unless `hasOldData` is true: then the page reports the failure. */
  getRecord(id: string, hasOldData?: boolean): Observable<Record>;
  toDetails(record: Record): BookingDetails;
  toCharges(record: Record): ChargesSummary | null;
  /** Cancels a room, or the desks of the chosen members. An empty `choice` cancels only the member's own desk. */
  cancel(record: Record, choice: CancellationChoice): Promise<void>;
}

export const BOOKING_SOURCE = new InjectionToken<BookingSource>('booking source');

/** Throws a `Refusal` when the reply contains no booking. Otherwise the page would show its skeleton for ever. */
function requireBooking<Record extends BookedDetails>(record: Record): Record {
  if (!hasData({ data: record })) {
    throw new Refusal({});
  }
  const { workspace = {} as Workspace } = record as Partial<BookedDetails>;
  return { ...record, workspace };
}

@Injectable({ providedIn: 'root' })
export class DeskBookingSource implements BookingSource<DeskBookingRecord> {
  private readonly reservations = inject(ReservationService);
  private readonly cancellation = inject(BookingCancellationService);
  readonly product = ProductType.INDIVIDUAL;
  readonly idParam = 'bookingId';
  readonly banners = PromotionPage.TAVLO_DESK_BOOKING_DETAILS;

  getRecord(id: string, hasOldData = false): Observable<DeskBookingRecord> {
    const call = this.reservations.getReservationById<DeskBookingRecord>(id, {
      isQuiet: hasOldData,
    });
    return dataOf(call).pipe(map(({ reservation }) => requireBooking(reservation)));
  }

  toDetails(record: DeskBookingRecord): BookingDetails {
    return toDeskDetails(record);
  }

  toCharges(record: DeskBookingRecord): ChargesSummary | null {
    return toChargesSummary(record, deskFacts(record));
  }

  cancel(record: DeskBookingRecord, choice: CancellationChoice): Promise<void> {
    return this.cancellation.cancelDesks(record, choice);
  }
}

@Injectable({ providedIn: 'root' })
export class RoomBookingSource implements BookingSource<RoomBookingRecord> {
  private readonly reservations = inject(MrReservationService);
  private readonly cancellation = inject(BookingCancellationService);
  readonly product = ProductType.MEETING_ROOM;
  readonly idParam = 'reservationId';
  readonly banners = PromotionPage.MEETING_ROOM_BOOKING_DETAILS;

  getRecord(id: string, hasOldData = false): Observable<RoomBookingRecord> {
    const call = this.reservations.getMeetingRoomReservationDetail(id, { isQuiet: hasOldData });
    return dataOf(call).pipe(
      // The declared type is for a room that is not booked yet. A booked one has more fields.
      map(({ reservation }) => requireBooking(reservation as unknown as RoomBookingRecord)),
    );
  }

  toDetails(record: RoomBookingRecord): BookingDetails {
    return toRoomDetails(record);
  }

  toCharges(record: RoomBookingRecord): ChargesSummary | null {
    return toChargesSummary(record, roomFacts(record));
  }

  cancel(record: RoomBookingRecord): Promise<void> {
    return this.cancellation.cancelRoom(record);
  }
}
