import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type ParamMap } from '@angular/router';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { LatestRequest } from '../core/api/latest-request';
import { hasData } from '../core/api/reply';
import { SaveService } from '../core/api/save.service';
import { GlobalService } from '../core/common/global.service';
import { areSame } from '../core/common/records';
import { ProductType } from '../core/constants/product-type';
import { leaveOnce } from '../core/navigation/leave-once';
import { BookingMemberType } from '../reservations/booking-member-type';
import {
  type ParsedDeskBookingInitiateConfig,
  parseDeskBookingInitiateConfig,
} from '../reservations/desks/desk-booking-parser';
import {
  getDeskReservationErrorModalConfig,
  nextAvailableDateOf,
  notBookableReasonOf,
} from '../reservations/desks/desk-failure-modals';
import {
  DeskBookingState,
  type DeskPrebooking,
  type DeskPrebookingSummary,
} from '../reservations/desks/desk-prebooking.model';
import {
  type DeskReply,
  TavloReservationService,
} from '../reservations/desks/tavlo-reservation.service';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';
import { ChosenDays } from './chosen-days';

type Reply = DeskReply<DeskPrebookingSummary>;

/** Creates and loads the prebooking for the booking page, and shows why the server refuses it. */
@Injectable()
export class CurrentPrebooking {
  private readonly desks = inject(TavloReservationService);
  private readonly saver = inject(SaveService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly global = inject(GlobalService);
  private readonly analytics = inject(AnalyticsService);
  private readonly chosenDays = inject(ChosenDays);
  private readonly leave = leaveOnce();
  private readonly route = inject(ActivatedRoute);
  private readonly query = toSignal(this.route.queryParamMap, {
    initialValue: this.route.snapshot.queryParamMap,
    equal: areSame,
  });

  readonly request = new LatestRequest();
  readonly workspaceId = String(this.route.snapshot.paramMap.get('workspaceId'));
  /** The days with which another page has opened the booking page. `count` goes up even if the days are the same. */
  readonly opening = linkedSignal<ParamMap, { dates: string[]; count: number }>({
    source: this.query,
    computation: (query, before) => {
      const dates = datesIn(query.get('selectedDates'));
      // Keep the days if this page itself has changed the address (`deskPrebookingId`), or if the address has no days.
      return before && (query.has('deskPrebookingId') || !dates.length)
        ? before.value
        : { dates, count: (before?.value.count ?? 0) + 1 };
    },
  });
  /** The prebooking on the page. Null after each new `opening`, until the server has created the next one. */
  readonly value = linkedSignal<unknown, ParsedDeskBookingInitiateConfig | null>({
    source: this.opening,
    computation: () => null,
  });
  /** Why the member cannot book the workspace on any date. Otherwise empty, even if a date is sold out. */
  readonly notBookableReason = signal('');
  readonly isSwitching = signal(false);

  get id(): string {
    return this.value()?.deskPrebooking._id ?? '';
  }

  /**
   * Creates a prebooking for the same days as the one on the page, or else for the days with which the page was opened.
   * If there is an `expired` prebooking, the new one also gets its members and account. `onShown` runs each time the
   * page shows a new prebooking.
   */
  begin(onShown: () => void, expired?: DeskPrebooking): void {
    const { dates } = this.value()?.deskPrebooking ?? this.opening();
    if (!this.value()) {
      this.chosenDays.begin(this.workspaceId, dates);
    }
    this.create(dates, expired, onShown);
  }

  private create(
    dates: readonly string[],
    expired: DeskPrebooking | undefined,
    onShown: () => void,
  ): void {
    const call = this.desks.initiateDeskBooking({
      workspaceId: this.workspaceId,
      dates: [...dates],
      members: expired?.members ?? [{ type: BookingMemberType.SELF }],
      selectedAccount: expired?.selectedAccount,
    });
    this.request.send(call, {
      next: (reply) => {
        const isShown = this.show(reply);
        this.trackPageView();
        if (isShown) {
          onShown();
          this.showRefusal(reply, (nextDate) => {
            if (nextDate) {
              this.value.set(null);
              // The server has proposed this day, so it does not count as chosen by the member.
              this.chosenDays.begin(this.workspaceId);
              this.create([nextDate], expired, onShown);
            } else {
              this.leave();
            }
          });
        }
      },
      error: () => {
        // Stay if the page has a prebooking: the member can try again with the same choice.
        if (!this.value()) {
          this.leave();
        }
      },
    });
  }

  /** Loads the prebooking again, or calls `onExpired` after a 404. After other failures, the page shows "Retry". */
  reload(onExpired: () => void): void {
    this.request.send(this.desks.getDeskPrebookingSummary(this.id, { isQuiet: true }), {
      next: (reply) => {
        if (this.show(reply)) {
          this.showRefusal(reply);
        }
      },
      error: ({ status }: HttpErrorResponse) => {
        if (status === 404) {
          onExpired();
        }
      },
    });
  }

  async switchAccount(selectedAccount: ProductType, reload: () => void): Promise<void> {
    this.isSwitching.set(true);
    const call = this.desks.updateDeskBookingState(this.id, DeskBookingState.SELECTED_ACCOUNT, {
      selectedAccount,
    });
    await this.saver.save(call, {
      saved: reload,
      refused: (reply) => {
        if (!reply) {
          reload();
        } else if (this.show(reply)) {
          this.showRefusal(reply);
        }
      },
    });
    this.isSwitching.set(false);
  }

  /** Shows the prebooking. A refusal can contain it, too. If the reply has none, leaves the page and returns false. */
  private show(reply: Reply): boolean {
    const { success, data, errors, reason } = reply;
    if (!data || !hasData(reply)) {
      void this.global.presentToast(reason ?? '');
      this.leave();
      return false;
    }
    this.value.set(parseDeskBookingInitiateConfig(data));
    const isClosed = data.deskPrebooking.workspace.tavloworkspace?.blockReserve;
    const refusal = success ? undefined : notBookableReasonOf(errors?.[0]);
    this.notBookableReason.set(isClosed ? 'This space is temporarily closed' : (refusal ?? ''));
    return true;
  }

  private trackPageView(): void {
    const workspace = this.value()?.workspace;
    this.analytics.track('BOOKING_PAGE_VIEWED', {
      product: ProductType.INDIVIDUAL,
      workspaceId: this.workspaceId,
      workspaceSlug: workspace?.slug,
      workspaceName: workspace?.name,
    });
  }

  /**
   * Shows a message after a refusal, but not if the page shows `notBookableReason`. `goOn` runs when the message
   * closes.
   */
  private showRefusal({ success, errors }: Reply, goOn?: (nextDate?: string) => void): void {
    if (success || this.notBookableReason()) {
      return;
    }
    const error = errors?.[0];
    this.statusModal.setAndOpen({
      config: getDeskReservationErrorModalConfig(error, goOn !== undefined),
      onClose: () => goOn?.(nextAvailableDateOf(error)),
    });
  }
}

function datesIn(text: string | null): string[] {
  try {
    const dates: unknown = JSON.parse(text ?? '');
    return Array.isArray(dates) ? dates.map(String) : [];
  } catch {
    return [];
  }
}
