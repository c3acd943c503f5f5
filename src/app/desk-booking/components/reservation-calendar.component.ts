import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import type { DeskPrebookingCalendarDate } from '../../reservations/desks/desk-prebooking.model';
import { countVisibilityChanges } from '../../core/api/when-shown';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  isBookable,
  legendOf,
  type ParsedCalendarDate,
  parseCalendar,
} from '../reservation-calendar';

export interface ReservationCalendarData {
  calendar: readonly DeskPrebookingCalendarDate[];
  selectedReservationDates: readonly DeskPrebookingCalendarDate[];
}

const DATES_PER_SLIDE = 8;

/** Shows the dates of a workspace, eight on a slide. The page keeps the member's selection. */
@Component({
  selector: 'app-reservation-calendar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CarouselComponent, IconComponent],
  templateUrl: './reservation-calendar.component.html',
  styleUrl: './reservation-calendar.component.css',
})
export class ReservationCalendarComponent {
  readonly reservationCalendarData = input.required<ReservationCalendarData>();
  readonly calendarClick = output<DeskPrebookingCalendarDate>();

  protected readonly icons = CommonIconsUrls;
  private readonly visibilityChanges = countVisibilityChanges();
  protected readonly dates = computed(() => {
    // "Tomorrow" becomes "Today" if the page stays open overnight.
    this.visibilityChanges();
    const { calendar, selectedReservationDates } = this.reservationCalendarData();
    return parseCalendar(calendar, selectedReservationDates);
  });
  /** The numbers of the slides. They stay the same after a tap, so that the carousel stays where it is. */
  protected readonly slides = computed(
    () =>
      Array.from({ length: Math.ceil(this.dates().length / DATES_PER_SLIDE) }, (_, index) => index),
    { equal: (a, b) => a.length === b.length },
  );
  protected readonly legend = computed(() => legendOf(this.dates()));
  protected readonly notes = computed(() =>
    this.dates().flatMap(({ isSelected, notes }) => (isSelected ? notes : [])),
  );

  protected datesOn(slide: number): ParsedCalendarDate[] {
    const first = slide * DATES_PER_SLIDE;
    return this.dates().slice(first, first + DATES_PER_SLIDE);
  }

  protected choose({ entry }: ParsedCalendarDate): void {
    if (isBookable(entry)) {
      this.calendarClick.emit(entry);
    }
  }
}
