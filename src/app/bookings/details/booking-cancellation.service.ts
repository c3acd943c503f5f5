import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, type Observable, take, tap } from 'rxjs';

import { getWorkspaceDisplayName } from '../../catalogue/workspaces-parser';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { ApiResponse } from '../../core/api/api-response.model';
import { dataOf, isExpiredSession, Refusal } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { ConfirmationService } from '../../core/common/confirmation.service';
import { GlobalService } from '../../core/common/global.service';
import { ProductType } from '../../core/constants/product-type';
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

type Choice = Pick<MemberReservation, '_id' | 'type'>[];

/** Takes a booking back, for one or several of its members; nothing is cancelled unasked. */
@Injectable({ providedIn: 'root' })
export class BookingCancellationService {
  private readonly desks = inject(TavloReservationService);
  private readonly rooms = inject(MrReservationService);
  private readonly reservations = inject(ReservationService);
  private readonly saves = inject(SaveService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly wallet = inject(WalletService);
  private readonly pages = inject(NavController);
  private readonly confirmation = inject(ConfirmationService);

  /** The members to choose from; an empty list when the booking is the member's alone. */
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

  /** In the words of the booking's own terms. */
  confirm({ confirmationDialogue }: ReservationCancellationPolicy): Promise<boolean> {
    const { title = 'Cancel Booking', description = '', texts = [] } = confirmationDialogue ?? {};
    return this.confirmation.isSure({
      header: title,
      // The server's texts may hold simple markup, which the framework cleans.
      message: [description, ...texts].map((text) => `<p>${text}</p>`).join(''),
      yes: 'Yes, Cancel',
    });
  }

  async cancelDesks(record: DeskBookingRecord, choice: Choice): Promise<void> {
    const reservations = choice.length
      ? choice
      : [{ _id: record._id, type: ReservationMemberType.SELF }];
    await this.send(this.desks.cancelReservations({ reservations }), (reply) => {
      const { workspace, members, plan, reservationDate } = record;
      this.reservations.postReservationCancellation({
        bookingId:
          (reply.data as { cancelledReservations?: string[] } | undefined)?.cancelledReservations ??
          [],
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

  async cancelRoom({
    _id,
    workspace,
    reservationDate,
    meetingroominventory: room,
  }: RoomBookingRecord): Promise<void> {
    await this.send(this.rooms.cancelMeetingRoomReservation(_id), () => {
      this.analytics.track('BOOKING_CANCELLED', {
        product: ProductType.MEETING_ROOM,
        bookingId: _id,
        bookingType: 'Subscription',
        cancelledDate: [reservationDate],
        workspaceId: workspace._id,
        workspaceSlug: workspace.slug,
        spaceType: workspace.spaceType,
        workspaceName: getWorkspaceDisplayName(workspace),
        meetingRoomName: room.roomName,
        capacity: room.capacity,
      });
    });
  }

  private send<T>(
    call: Observable<ApiResponse<T>>,
    track: (reply: ApiResponse<T>) => void,
  ): Promise<void> {
    const told = call.pipe(
      tap((reply) => {
        if (isExpiredSession(reply)) {
          // Who signs in again would count on the refund.
          void this.global.presentToast(
            'Your booking was not cancelled. Sign in again to cancel it.',
            true,
          );
        }
      }),
    );
    return this.saves.save(told, {
      saved: async (reply) => {
        track(reply);
        await this.pages.navigateRoot('/tabs/bookings');
        this.reservations.setBookingListUpdate();
        void this.global.presentToast('Booking cancelled');
      },
      refused: (reply) => {
        if (reply) {
          void this.global.presentToast(cancellationRefusalText(reply));
        } else {
          // It may have been cancelled all the same.
          this.wallet.updateWalletInfo().pipe(take(1)).subscribe();
        }
        this.reservations.setBookingListUpdate();
      },
    });
  }
}
