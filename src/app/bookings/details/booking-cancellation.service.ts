import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, type Observable, take } from 'rxjs';

import { getWorkspaceDisplayName } from '../../catalogue/workspaces-parser';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { ApiResponse } from '../../core/api/api-response.model';
import { dataOf, Refusal } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { ProductType } from '../../core/constants/product-type';
import { isStatus, ReservationStatus } from '../../core/constants/reservation-status';
import { ConfirmationService } from '../../core/overlays/confirmation.service';
import { WalletService } from '../../core/wallet/wallet.service';
import { ReservationMemberType } from '../../reservations/booking-member-type';
import type {
  MemberReservation,
  MemberReservationCancellation,
} from '../../reservations/desks/desk-prebooking.model';
import { TavloReservationService } from '../../reservations/desks/tavlo-reservation.service';
import { MrReservationService } from '../../reservations/meeting-rooms/mr-reservation.service';
import {
  cancellationRefusalText,
  MemberCancellationErrorMessages,
} from '../../reservations/reservation-error-messages';
import { ReservationService } from '../../reservations/reservation.service';
import type {
  DeskBookingRecord,
  ReservationCancellationPolicy,
  RoomBookingRecord,
} from './booking-details.model';

/** The members whose part of a desk booking is cancelled. Empty for a room, or if the member did not have to choose. */
export type CancellationChoice = Pick<MemberReservation, '_id' | 'type'>[];

/** Cancels bookings of desks and rooms. Call `confirm` first, so that the member can still say no. */
@Injectable({ providedIn: 'root' })
export class BookingCancellationService {
  private readonly desks = inject(TavloReservationService);
  private readonly rooms = inject(MrReservationService);
  private readonly reservations = inject(ReservationService);
  private readonly saver = inject(SaveService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly wallet = inject(WalletService);
  private readonly pages = inject(NavController);
  private readonly confirmation = inject(ConfirmationService);

  /** Loads the members of a desk booking, also cancelled ones. After a failure, shows a message and returns null. */
  async getMembers(reservationId: string): Promise<MemberReservationCancellation | null> {
    try {
      return await firstValueFrom(
        dataOf(this.desks.getMembersReservationStatusDetails(reservationId)),
        { defaultValue: null },
      );
    } catch (failure) {
      const reason = failure instanceof Refusal && cancellationRefusalText(failure.reply);
      void this.global.presentToast(
        reason || MemberCancellationErrorMessages.memberInfoFetch,
        true,
      );
      if (reason) {
        this.reservations.setBookingListUpdate();
      }
      return null;
    }
  }

  /** Asks the member to confirm, with the texts of the booking's cancellation policy. */
  confirm({ confirmationDialogue }: ReservationCancellationPolicy): Promise<boolean> {
    const { title = 'Cancel Booking', description = '', texts = [] } = confirmationDialogue ?? {};
    return this.confirmation.confirm({
      header: title,
      // The server's texts may contain simple HTML, which Ionic cleans.
      message: [description, ...texts].map((text) => `<p>${text}</p>`).join(''),
      yes: 'Yes, Cancel',
    });
  }

  cancelDesks(record: DeskBookingRecord, choice: CancellationChoice): Promise<void> {
    const { _id, workspace, members = [], plan, reservationDate } = record;
    const reservations = choice.length ? choice : [{ _id, type: ReservationMemberType.SELF }];
    const staying = members.filter(
      ({ reservation }) => !isStatus(reservation?.status, ReservationStatus.CANCELLED),
    );
    return this.send(this.desks.cancelReservations({ reservations }), ({ data }) => {
      if (!choice.length || choice.length >= staying.length) {
        this.reservations.markAsCancelled(_id);
      }
      this.reservations.postReservationCancellation({
        bookingId: data?.cancelledReservations ?? [],
        isFreeTrial: plan?.name?.toUpperCase() === 'FREE TRIAL',
        cancelledDate: reservationDate,
        members,
        workspaceDetailsData: {
          _id: workspace._id,
          slug: workspace.slug,
          spaceType: workspace.spaceType ?? '',
          name: getWorkspaceDisplayName(workspace),
        },
      });
    });
  }

  cancelRoom(record: RoomBookingRecord): Promise<void> {
    const { _id, workspace, reservationDate, meetingroominventory: room } = record;
    return this.send(this.rooms.cancelMeetingRoomReservation(_id), () => {
      this.reservations.markAsCancelled(_id);
      this.analytics.track('BOOKING_CANCELLED', {
        product: ProductType.MEETING_ROOM,
        bookingId: _id,
        bookingType: 'Subscription',
        cancelledDate: [reservationDate],
        workspaceId: workspace._id,
        workspaceSlug: workspace.slug,
        spaceType: workspace.spaceType,
        workspaceName: getWorkspaceDisplayName(workspace),
        meetingRoomName: room?.roomName,
        capacity: room?.capacity,
      });
    });
  }

  private send<T>(
    call: Observable<ApiResponse<T>>,
    settle: (reply: ApiResponse<T>) => void,
  ): Promise<void> {
    return this.saver.save(call, {
      saved: async (reply) => {
        settle(reply);
        await this.pages.navigateRoot('/tabs/bookings');
        this.reservations.setBookingListUpdate();
        void this.global.presentToast('Booking cancelled');
      },
      refused: (reply) => {
        if (reply) {
          void this.global.presentToast(cancellationRefusalText(reply));
        } else {
          // Update the balance: although the call has failed, the credits may have been refunded.
          this.wallet.updateWalletInfo().pipe(take(1)).subscribe();
        }
        this.reservations.setBookingListUpdate();
      },
      signedOut: 'Your booking was not cancelled. Sign in again to cancel it.',
    });
  }
}
