import { computed, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, forkJoin, map, type Observable, of } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { hasData, isGoodReply, replyOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/common/leave-once';
import { ProductType } from '../../core/constants/product-type';
import { UserService } from '../../core/session/user.service';
import { BookingMemberType } from '../../reservations/booking-member-type';
import { DeskFailureService } from '../../reservations/desks/desk-failure.service';
import {
  type BookingMember,
  DeskBookingState,
  type DeskPrebookingSummary,
} from '../../reservations/desks/desk-prebooking.model';
import {
  type DeskReply,
  TavloReservationService,
} from '../../reservations/desks/tavlo-reservation.service';
import type { Guest } from '../../reservations/guests/guest.model';

/** Who a desk booking is for, until the server knows it too. */
@Injectable()
export class ChosenMembers {
  private readonly desks = inject(TavloReservationService);
  private readonly saving = inject(SaveService);
  private readonly failures = inject(DeskFailureService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  private readonly request = new LatestRequest();
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly user = inject(UserService).user;

  readonly account =
    this.route.paramMap.get('account') === ProductType.CORPORATE
      ? ProductType.CORPORATE
      : ProductType.INDIVIDUAL;
  /** Of the booking in progress. Without it further people are booked beside a past order. */
  readonly heldId = this.route.paramMap.get('deskPrebookingId');
  /** The one that the choice is written to; the people to choose from load as soon as it is known. */
  readonly prebookingId = signal('');
  /** Until then nobody can be ticked: the answer would undo it. */
  readonly isReady = signal(false);
  readonly selection = signal<readonly BookingMember[]>([]);
  /** Not counting the member themself; told with the people to choose from. */
  readonly maxGuestSelectionCount = signal<number | undefined>(undefined);
  /** What the server knows, and what a refusal returns to. */
  readonly applied = signal<readonly BookingMember[]>([]);
  private workspaceId = this.route.paramMap.get('workspaceId') ?? '';

  readonly isSelfBookable = signal(false);
  private readonly isSelflessEnabled = signal(false);
  readonly self = computed<BookingMember>(() => {
    const { _id = '', name, email, phone } = this.user() ?? {};
    return { _id, type: BookingMemberType.SELF, name, email, phone };
  });
  /** Whether the member may come and go themself. */
  readonly canChangeSelf = computed(() => {
    if (this.account === ProductType.CORPORATE) {
      return this.isSelfBookable() && this.isSelflessEnabled();
    }
    return this.heldId ? this.isSelflessEnabled() : this.isSelfBookable();
  });

  load(): void {
    this.prebookingId.set(this.heldId ?? '');
    this.request.send(this.heldId ? this.read(this.heldId) : this.create(), {
      next: ([reply, isSelfBookable]) => {
        const { success, data } = reply;
        // What can no longer be booked as it stands is refused, and comes along to be changed.
        const isKnown = hasData(reply) && (success || this.heldId);
        if (!data || !isKnown || isSelfBookable === null) {
          if (!success) {
            void this.global.presentToast(
              reply.errors?.[0]?.errorMessage ?? reply.reason ?? '',
              true,
            );
          }
          this.leave();
          return;
        }
        const { deskPrebooking, reservationConfig } = data;
        this.applied.set(deskPrebooking.members);
        this.selection.set(deskPrebooking.members);
        this.workspaceId = deskPrebooking.workspace._id;
        this.isSelflessEnabled.set(reservationConfig?.isSelflessEnabled ?? false);
        this.isSelfBookable.set(isSelfBookable);
        this.prebookingId.set(deskPrebooking._id);
        this.isReady.set(true);
      },
      error: this.leave,
    });
  }

  has(id: string | undefined): boolean {
    return this.selection().some(({ _id }) => _id === id);
  }

  toggle(member: BookingMember): void {
    this.selection.set(this.toggled(this.selection(), member));
  }

  /** With the member or without; a full list stays as it is, and says so. */
  toggled(
    members: readonly BookingMember[],
    { _id, type, name, email, phone }: BookingMember,
  ): readonly BookingMember[] {
    const others = members.filter((other) => other._id !== _id);
    if (others.length < members.length) {
      return others;
    }
    const limit = this.maxGuestSelectionCount() ?? Infinity;
    if (members.length > limit) {
      this.failures.showMemberLimitError(limit);
      return members;
    }
    return [...members, { _id, type, name, email, phone }];
  }

  /** A guest who is no longer saved leaves the booking too. */
  async forget({ _id }: Guest): Promise<void> {
    const isOther = (member: BookingMember) => member._id !== _id;
    this.selection.update((members) => members.filter(isOther));
    const others = this.applied().filter(isOther);
    if (others.length === this.applied().length) {
      return;
    }
    await this.saving.save(this.write(others), {
      saved: ({ data }) => {
        this.applied.set(data?.deskPrebooking.members ?? others);
      },
      // What is ticked stays as it is: the next confirmation writes the whole list.
      refused: (reply) => (reply ? undefined : this.readApplied()),
    });
  }

  confirm(members: readonly BookingMember[]): Promise<void> {
    return this.saving.save(this.write(members), {
      saved: () => {
        if (this.heldId) {
          this.leave();
          return undefined;
        }
        return this.pages.navigateForward(['/tavlo/book/confirm', this.prebookingId()], {
          queryParams: { workspaceId: this.workspaceId },
        });
      },
      refused: async (reply) => {
        if (!reply) {
          await this.readApplied();
        }
        this.selection.set(this.applied());
        if (reply) {
          this.failures.handleDeskReservationError(reply.errors?.[0], {
            callback: () => undefined,
          });
        }
      },
    });
  }

  /** After an answer that got lost the change may have been made or not. */
  private async readApplied(): Promise<void> {
    const reply = await firstValueFrom(this.desks.getDeskPrebookingSummary(this.prebookingId()), {
      defaultValue: null,
    }).catch(() => null);
    if (reply?.data && hasData(reply)) {
      this.applied.set(reply.data.deskPrebooking.members);
    }
  }

  private write(members: readonly BookingMember[]): Observable<DeskReply<DeskPrebookingSummary>> {
    return this.desks.updateDeskBookingState(this.prebookingId(), DeskBookingState.MEMBERS, {
      members: [...members],
    });
  }

  private read(id: string): Observable<[DeskReply<DeskPrebookingSummary>, boolean]> {
    return forkJoin([replyOf(this.desks.getDeskPrebookingSummary(id)), of(true)]);
  }

  /** With null when nobody knows whether the member has a desk already. */
  private create(): Observable<[DeskReply<DeskPrebookingSummary>, boolean | null]> {
    const date = this.route.queryParamMap.get('selectedDate') ?? '';
    return forkJoin([
      replyOf(
        this.desks.initiateDeskBooking({
          workspaceId: this.workspaceId,
          dates: [date],
          members: [],
          selectedAccount: this.account,
        }),
      ),
      this.desks
        .getSelfUserBookability(this.workspaceId, date)
        .pipe(map((reply) => (isGoodReply(reply) ? reply.data.isSelfBookable : null))),
    ]);
  }
}
