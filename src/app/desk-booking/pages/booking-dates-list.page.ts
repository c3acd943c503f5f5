/*
 * Loads a prebooking's calendar and summary together, lets the member toggle days locally, and
 * sends the whole selection to the server on confirming. The server's dates and the member's edits
 * are kept in two separate signals, and one computed selection merges them for the calendar, the
 * button and the save. Days sent to the server are also recorded in ChosenDays under the
 * workspace, and the first tap consults that record to decide which saved dates to keep. A
 * successful save leaves the page, while a failed one drops the edits, so that the saved dates
 * show again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { catchError, EMPTY, firstValueFrom, forkJoin } from 'rxjs';

import type { WorkspaceOffers } from '../../catalogue/workspace-replies.model';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { getWorkspaceDisplayName } from '../../catalogue/workspaces-parser';
import { BookingTimeAndCancellationInfoComponent } from '../../reservations/components/booking-time-and-cancellation-info.component';
import { getParsedSelectedCalendarDates } from '../../reservations/desks/desk-booking-parser';
import { getDeskReservationErrorModalConfig } from '../../reservations/desks/desk-failure-modals';
import {
  DeskBookingState,
  type DeskPrebookingCalendar,
  type DeskPrebookingCalendarDate,
  type DeskPrebookingSummary,
} from '../../reservations/desks/desk-prebooking.model';
import { TavloReservationService } from '../../reservations/desks/tavlo-reservation.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { hasData, isGoodReply, replyOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { ProductType } from '../../core/constants/product-type';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { PageComponent } from '../../ui/page/page.component';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { WorkspaceOfferCarouselComponent } from '../../workspace-details/components/workspace-offer-carousel.component';
import { ChosenDays } from '../chosen-days';
import { ReservationCalendarShimmerComponent } from '../components/reservation-calendar-shimmer.component';
import { ReservationCalendarComponent } from '../components/reservation-calendar.component';
import { toggleDate } from '../reservation-calendar';

/** Lets the member choose the dates of a desk booking. */
@Component({
  selector: 'app-booking-dates-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BookingTimeAndCancellationInfoComponent,
    ButtonComponent,
    PageComponent,
    ReservationCalendarComponent,
    ReservationCalendarShimmerComponent,
    WorkspaceOfferCarouselComponent,
  ],
  templateUrl: './booking-dates-list.page.html',
  styleUrl: './book.page.css',
})
export default class BookingDatesListComponent {
  private readonly desks = inject(TavloReservationService);
  private readonly workspaces = inject(WorkspaceService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly saver = inject(SaveService);
  private readonly chosenDays = inject(ChosenDays);
  private readonly leave = leaveOnce();
  /**
   * Read once from the snapshot. String() makes a missing parameter the text 'null', so the type
   * is a plain string for the service calls.
   */
  private readonly id = String(inject(ActivatedRoute).snapshot.paramMap.get('deskPrebookingId'));

  protected readonly request = new LatestRequest();
  private readonly summary = signal<DeskPrebookingSummary | null>(null);
  private readonly calendar = signal<readonly DeskPrebookingCalendarDate[]>([]);
  protected readonly offers = signal<WorkspaceOffers | null>(null);
  /** The dates that the server has saved, without those that can no longer be booked. */
  private readonly appliedDates = signal<readonly DeskPrebookingCalendarDate[]>([]);
  /** The selection since the member's first tap. Null before that tap, and again after a change that failed. */
  private readonly changedDates = signal<readonly DeskPrebookingCalendarDate[] | null>(null);
  /**
   * The ?? matters here: when the member has deselected every day, changedDates is an empty array,
   * and that must win over the saved dates. Only null falls back to them.
   */
  protected readonly selectedDates = computed(() => this.changedDates() ?? this.appliedDates());

  private readonly workspaceId = computed(() => this.summary()?.deskPrebooking.workspace._id ?? '');
  /**
   * True until the summary is loaded, and also when it has no reservationConfig. Only an explicit
   * false limits the member to one date.
   */
  private readonly mayBeSeveral = computed(
    () => this.summary()?.reservationConfig?.isMultidateReservationEnabled ?? true,
  );
  protected readonly heading = computed(() =>
    this.mayBeSeveral() ? 'Select Dates' : 'Select Date',
  );
  /**
   * The free trial is tested first, so its text wins even where several dates are enabled.
   */
  protected readonly subHeading = computed(() => {
    if (this.summary()?.deskPrebooking.isFreeTrial) {
      return 'You can select only one date in free trial';
    }
    return this.mayBeSeveral() ? 'You can select multiple date(s)' : 'You can select one date';
  });
  protected readonly calendarData = computed(() => ({
    calendar: this.calendar(),
    selectedReservationDates: this.selectedDates(),
  }));
  /**
   * Undefined until the summary arrives, because && passes the missing workspace through instead
   * of building an object around it.
   */
  protected readonly workspaceInfo = computed(() => {
    const workspace = this.summary()?.deskPrebooking.workspace;
    return (
      workspace && {
        product: ProductType.INDIVIDUAL,
        workspace: {
          _id: workspace._id,
          displayName: getWorkspaceDisplayName(workspace),
          workHours: workspace.tavloworkspace?.groupedWorkHours,
        },
      }
    );
  });
  /**
   * With no date selected the length is 0 and the button is disabled; one date is enough to enable
   * it.
   */
  protected readonly button = computed(() =>
    getFooterButtonConfig({ label: 'Confirm', disabled: !this.selectedDates().length }),
  );

  constructor() {
    // forkJoin emits once, after both calls have completed, so the dates and the rules for
    // choosing them appear together.
    this.request.send(
      forkJoin([
        replyOf(this.desks.getCalendar(this.id)),
        replyOf(this.desks.getDeskPrebookingSummary(this.id)),
      ]),
      {
        next: ([calendar, summary]) => {
          // When a date has sold out, the server refuses, but still sends the prebooking, so that it can be changed.
          if (isGoodReply(calendar) && summary.data && hasData(summary)) {
            this.showCalendar(calendar.data);
            this.show(summary.data);
          } else {
            // With || an empty calendar reason also falls through to the summary's reason, which
            // ?? would not do.
            void this.global.presentToast(calendar.reason || summary.reason || '');
            this.leave();
          }
        },
        error: this.leave,
      },
    );
  }

  protected handleDateSelectionEvent(date: DeskPrebookingCalendarDate): void {
    // The first tap replaces a day that was only proposed. Otherwise the member would pay for both days.
    const isChosen = (day: DeskPrebookingCalendarDate) =>
      this.chosenDays.has(this.workspaceId(), day.date);
    // Only the first tap filters, since changedDates is no longer null afterwards. For example,
    // with the 3rd and 4th saved but only the 4th in chosenDays, a tap on the 5th starts from the
    // 4th alone and then toggles the 5th.
    const selected = this.changedDates() ?? this.appliedDates().filter(isChosen);
    this.changedDates.set(toggleDate(selected, date, this.mayBeSeveral()));
  }

  /**
   * An arrow property, so that `this` stays bound when the function is passed on as a value.
   */
  protected readonly applySelectedDates = (): Promise<void> => {
    // Taken before the call starts, so the days recorded afterwards are exactly those sent, even
    // if the selection changes in between.
    const dates = this.selectedDates().map(({ date }) => date);
    return this.saver.save(
      this.desks.updateDeskBookingState(this.id, DeskBookingState.DATES, { dates }),
      {
        saved: () => {
          this.chosenDays.add(this.workspaceId(), dates);
          this.leave();
        },
        // A reply means that the server answered and refused, so its first error picks the modal.
        // No reply means that the call itself failed and the outcome is unknown.
        refused: async (reply) => {
          if (reply) {
            this.statusModal.setAndOpen({
              config: getDeskReservationErrorModalConfig(reply.errors?.[0]),
            });
          } else {
            // Count the days as chosen, because the server may have saved them although the call has failed.
            this.chosenDays.add(this.workspaceId(), dates);
            // Awaited before the edits are dropped. Otherwise the selection would fall back to the
            // old saved dates until the new ones arrived.
            await this.loadSavedDates();
          }
          // Makes selectedDates fall back to appliedDates: the freshly loaded ones after a failed
          // call, or the ones from the last load after a refusal.
          this.changedDates.set(null);
        },
      },
    );
  };

  /** Shows the dates that the server has saved, because the app does not know them after a failed call. */
  private async loadSavedDates(): Promise<void> {
    // A stream that ends without a value and one that fails both give null here, so this method
    // does not reject and its caller can go on to reset the selection. Without a good reply the
    // dates already shown stay.
    const reply = await firstValueFrom(this.desks.getCalendar(this.id), {
      defaultValue: null,
    }).catch(() => null);
    if (isGoodReply(reply)) {
      this.showCalendar(reply.data);
    }
  }

  /**
   * Both signals are filled from one reply, so the selected dates are looked up in the very
   * calendar that is displayed.
   */
  private showCalendar({ calendar, deskPrebooking }: DeskPrebookingCalendar): void {
    this.calendar.set(calendar);
    this.appliedDates.set(getParsedSelectedCalendarDates(calendar, deskPrebooking.dates));
  }

  private show(summary: DeskPrebookingSummary): void {
    const { workspace } = summary.deskPrebooking;
    this.summary.set(summary);
    // Offers are an extra: the page does not wait for them, and a failure ends the stream silently
    // with the signal still null.
    this.workspaces
      .getWorkspaceOffers(workspace.slug)
      .pipe(catchError(() => EMPTY))
      .subscribe((reply) => {
        // An empty offer list is stored as null too, so "no offers" has a single form.
        this.offers.set(isGoodReply(reply) && reply.data.offers?.length ? reply.data : null);
      });
    this.analytics.track('BOOKING_DATE_PAGE_VIEWED', {
      product: ProductType.INDIVIDUAL,
      workspaceId: workspace._id,
      workspaceSlug: workspace.slug,
      workspaceName: workspace.name,
    });
  }
}
