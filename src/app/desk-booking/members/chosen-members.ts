import { computed, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, forkJoin, map, type Observable, of } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { hasData, isGoodReply, replyOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { ProductType } from '../../core/constants/product-type';
import { leaveOnce } from '../../core/navigation/leave-once';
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

/** Keeps the people whom the member has chosen for a desk booking, and saves them on the server. */
@Injectable()
export class ChosenMembers {
  private readonly desks = inject(TavloReservationService);
  private readonly saver = inject(SaveService);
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
  /** Null when the member adds people to a confirmed booking. */
  readonly editedPrebookingId = this.route.paramMap.get('deskPrebookingId');
  /** The id of the prebooking in which the members are saved. While it is empty, the lists of people cannot load. */
  readonly prebookingId = signal('');
  /** Whether the prebooking has loaded. Nobody can be ticked earlier, because its members replace the selection. */
  readonly isReady = signal(false);
  readonly selection = signal<readonly BookingMember[]>([]);
  /** Does not count the member who books. The server sends it with the list of colleagues or guests. */
  readonly maxGuestSelectionCount = signal<number | undefined>(undefined);
  /** The members that the server has saved. If `confirm` fails, they are selected again. */
  readonly savedMembers = signal<readonly BookingMember[]>([]);
  private workspaceId = this.route.paramMap.get('workspaceId') ?? '';

  readonly isSelfBookable = signal(false);
  private readonly isSelflessEnabled = signal(false);
  readonly self = computed<BookingMember>(() => {
    const { _id = '', name, email, phone } = this.user() ?? {};
    return { _id, type: BookingMemberType.SELF, name, email, phone };
  });
  /** Whether the member may add or remove themself. */
  readonly canChangeSelf = computed(() => {
    if (this.account === ProductType.CORPORATE) {
      return this.isSelfBookable() && this.isSelflessEnabled();
    }
    return this.editedPrebookingId ? this.isSelflessEnabled() : this.isSelfBookable();
  });

  load(): void {
    this.prebookingId.set(this.editedPrebookingId ?? '');
    this.request.send(
      this.editedPrebookingId ? this.read(this.editedPrebookingId) : this.create(),
      {
        next: ([reply, isSelfBookable]) => {
          const { success, data } = reply;
          // The server refuses a prebooking that can no longer be booked, but still sends it, so that it can be changed.
          const isKnown = hasData(reply) && (success || this.editedPrebookingId);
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
          this.savedMembers.set(deskPrebooking.members);
          this.selection.set(deskPrebooking.members);
          this.workspaceId = deskPrebooking.workspace._id;
          this.isSelflessEnabled.set(reservationConfig?.isSelflessEnabled ?? false);
          this.isSelfBookable.set(isSelfBookable);
          this.prebookingId.set(deskPrebooking._id);
          this.isReady.set(true);
        },
        error: this.leave,
      },
    );
  }

  has(id: string | undefined): boolean {
    return this.selection().some(({ _id }) => _id === id);
  }

  toggle(member: BookingMember): void {
    this.selection.set(this.toggled(this.selection(), member));
  }

  /** Returns the list with the member added or removed. If the list is full, adds nobody and shows a message. */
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

  /** Removes a guest from the booking after the member has deleted them from the saved guests. */
  async removeDeletedGuest({ _id }: Guest): Promise<void> {
    const isOther = (member: BookingMember) => member._id !== _id;
    this.selection.update((members) => members.filter(isOther));
    const others = this.savedMembers().filter(isOther);
    if (others.length === this.savedMembers().length) {
      return;
    }
    await this.saver.save(this.write(others), {
      saved: ({ data }) => {
        this.savedMembers.set(data?.deskPrebooking.members ?? others);
      },
      // Keep the selection even after a failure: the next `confirm` sends the whole list anyway.
      refused: (reply) => (reply ? undefined : this.loadSavedMembers()),
    });
  }

  confirm(members: readonly BookingMember[]): Promise<void> {
    return this.saver.save(this.write(members), {
      saved: () => {
        if (this.editedPrebookingId) {
          this.leave();
          return undefined;
        }
        return this.pages.navigateForward(['/tavlo/book/confirm', this.prebookingId()], {
          queryParams: { workspaceId: this.workspaceId },
        });
      },
      refused: async (reply) => {
        if (!reply) {
          await this.loadSavedMembers();
        }
        this.selection.set(this.savedMembers());
        if (reply) {
          this.failures.handleDeskReservationError(reply.errors?.[0], {
            callback: () => undefined,
          });
        }
      },
    });
  }

  /** Asks the server which members it has saved, because the app does not know this after a failed call. */
  private async loadSavedMembers(): Promise<void> {
    const reply = await firstValueFrom(this.desks.getDeskPrebookingSummary(this.prebookingId()), {
      defaultValue: null,
    }).catch(() => null);
    if (reply?.data && hasData(reply)) {
      this.savedMembers.set(reply.data.deskPrebooking.members);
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

  /** The second value says whether the member can book a desk for themself. Null if the server does not tell. */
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
