import { computed, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { catchError, EMPTY } from 'rxjs';

import { MeetingRoomAvailabilityStatus } from '../catalogue/discovery';
import { MeetingRoomWorkspaceListService } from '../catalogue/meeting-room-workspace-list.service';
import type { WorkspaceOffers } from '../catalogue/workspace-replies.model';
import { getWorkspaceDisplayName, isPremier } from '../catalogue/workspaces-parser';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { LatestRequest } from '../core/api/latest-request';
import { dataOf } from '../core/api/reply';
import { GlobalService } from '../core/common/global.service';
import { ProductType } from '../core/constants/product-type';
import { ErrorService } from '../core/errors/error.service';
import { leaveOnce } from '../core/navigation/leave-once';
import { daysBetween, dayWord, formatDate } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import type { MeetingRoomBookingData } from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { durationLabel } from '../reservations/meeting-rooms/slot-label';
import { PromotionPage, PromotionSlotsByPage } from '../ui/promotion/promotion-page';
import { type PromotionData, PromotionService } from '../ui/promotion/promotion.service';
import { RoomChoice } from './room-choice';
import { shortestBookingMinutes } from './room-list';

function todayOrLater(wanted: string | null): string {
  const now = new Date().toISOString();
  return wanted && daysBetween(workspaceTime(now), workspaceTime(wanted)) >= 0 ? wanted : now;
}

/** Loads the rooms for the booking page, and keeps what the member has chosen. */
@Injectable()
export class BookingPageRooms {
  private readonly reservations = inject(MrReservationService);
  private readonly meetingRooms = inject(MeetingRoomWorkspaceListService);
  private readonly promotions = inject(PromotionService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly errors = inject(ErrorService);
  private readonly leave = leaveOnce();

  private readonly params = inject(ActivatedRoute).snapshot.paramMap;
  private readonly workspaceId = String(this.params.get('workspaceId'));
  readonly capacity = String(this.params.get('capacity'));

  private readonly request = new LatestRequest();
  private readonly offersRequest = new LatestRequest();
  private readonly data = signal<MeetingRoomBookingData | null>(null);
  private readonly today = signal(workspaceTime());

  readonly choice = new RoomChoice();
  readonly isLoading = this.request.isLoading;
  /** Why the rooms did not load again. If the first load fails, the page closes instead. */
  readonly failure = computed(() => (this.data() ? this.request.failure() : null));
  /** ISO text, as the server expects it. */
  readonly selectedDate = signal('');
  readonly offers = signal<WorkspaceOffers | null>(null);
  readonly banners = signal<PromotionData['banners']>({});

  readonly dateLabel = computed(() => {
    const day = workspaceTime(this.selectedDate());
    return `${dayWord(day, this.today())}, ${formatDate(day, 'DD MMM')}`;
  });
  readonly minDurationLabel = computed(() => durationLabel(shortestBookingMinutes(this.data())));
  readonly workspaceInfo = computed(() => {
    const { workspace, cancellationPolicy } = this.data() ?? {};
    return (
      workspace && {
        product: ProductType.MEETING_ROOM,
        workspace: {
          _id: workspace._id,
          displayName: getWorkspaceDisplayName(workspace),
          workHours: workspace.meetingroomworkspace?.groupedWorkHours,
          meetingroomCapacity: Number(this.capacity),
        },
        cancellationPolicy,
      }
    );
  });

  load(wantedDate: string | null): void {
    const date = todayOrLater(wantedDate);
    this.selectedDate.set(date);
    this.today.set(workspaceTime());
    this.request.send(
      dataOf(this.reservations.getMeetingRoomBookingData(this.workspaceId, this.capacity, date)),
      {
        next: (data) => {
          this.data.set(data);
          this.choice.show(data, date);
          if (data.workspace) {
            this.getOffers(data.workspace.slug);
          }
          this.trackPageView();
        },
        error: (failure: unknown) => {
          const refusal = this.request.failure()?.refusal;
          if (refusal) {
            void this.global.presentToast(refusal);
          } else if (!this.data()) {
            void this.global.presentToast(this.errors.getErrorMessage(failure), true);
          }
          this.trackPageView();
          if (refusal || !this.data()) {
            this.leave();
          }
        },
      },
    );
  }

  getBanners(): void {
    this.promotions
      .getPromotionData(
        PromotionPage.MEETING_ROOM_ROOM_LIST,
        PromotionSlotsByPage.MEETING_ROOM_ROOM_LIST,
        { workspaceId: this.workspaceId },
      )
      .pipe(catchError(() => EMPTY))
      .subscribe((data) => {
        this.banners.set(data?.banners);
      });
  }

  trackBookingInitiated(meetingRoomName: string | undefined): void {
    const workspace = this.data()?.workspace;
    this.analytics.track('BOOKING_INITIATED', {
      ...this.aboutWorkspace(),
      reservationDates: [this.selectedDate()],
      bookingType: 'Subscription',
      meetingRoomName,
      isPremier: String(isPremier(workspace)),
      spaceType: workspace?.spaceType,
    });
  }

  private getOffers(slug: string): void {
    this.offersRequest.send(
      dataOf(this.meetingRooms.getMeetingRoomWorkspaceOffers(slug, Number(this.capacity))),
      {
        next: (offers) => {
          this.offers.set(offers.offers?.length ? offers : null);
        },
      },
    );
  }

  private trackPageView(): void {
    const { status, notBookableReason } = this.choice.list() ?? {};
    const isOpen = status === MeetingRoomAvailabilityStatus.AVAILABLE;
    this.analytics.track('BOOKING_PAGE_VIEWED', {
      ...this.aboutWorkspace(),
      unavailableToday: String(!isOpen),
      unavailableTodayType: isOpen ? null : status,
      isMeetingRoomBookable: String(!notBookableReason),
    });
  }

  private aboutWorkspace() {
    const workspace = this.data()?.workspace;
    return {
      product: ProductType.MEETING_ROOM,
      workspaceId: this.workspaceId,
      workspaceSlug: workspace?.slug,
      workspaceName: workspace && getWorkspaceDisplayName(workspace),
      capacity: this.capacity,
    };
  }
}
