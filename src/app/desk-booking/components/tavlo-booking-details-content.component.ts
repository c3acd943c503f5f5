import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { formatDate } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import { BookingMemberType } from '../../reservations/booking-member-type';
import {
  type BookingFact,
  BookingFactsComponent,
} from '../../reservations/components/booking-facts.component';
import type { BookingMember } from '../../reservations/desks/desk-prebooking.model';

export interface TavloBookingDetailsContentConfig {
  workspaceDisplayName: string;
  formattedAddress: string;
  dates: readonly string[];
  members: readonly BookingMember[];
}

const DATES = 'Dates';

/** Shows where, when and for whom desks are booked. */
@Component({
  selector: 'app-tavlo-booking-details-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BookingFactsComponent],
  template: `<app-booking-facts [facts]="facts()" (detailsClick)="showDetails($event)" />`,
})
export class TavloBookingDetailsContentComponent {
  readonly config = input.required<TavloBookingDetailsContentConfig>();
  readonly viewMembersDetailsClick = output();
  readonly viewDatesDetailsClick = output();

  protected readonly facts = computed<BookingFact[]>(() => {
    const { workspaceDisplayName, formattedAddress, dates, members } = this.config();
    const [date, ...moreDates] = dates;
    const isAlone = members.length === 1 && members[0]?.type === BookingMemberType.SELF;
    const place = {
      icon: CommonIconsUrls.WORKSPACE_SEAT,
      text: workspaceDisplayName,
      notes: [formattedAddress],
    };
    const when = date && {
      icon: CommonIconsUrls.CALENDAR_ICON,
      name: DATES,
      text: formatDate(workspaceTime(date), 'dddd, DD MMM'),
      more: moreDates.length ? `+${moreDates.length}` : '',
      hasDetails: moreDates.length > 0,
    };
    const who = {
      icon: CommonIconsUrls.INDIVIDUAL_USER_ICON,
      name: 'Members',
      text: String(members.length),
      more: isAlone ? '(Self)' : '',
      hasDetails: !isAlone,
    };
    return when ? [place, when, who] : [place, who];
  });

  protected showDetails({ name }: BookingFact): void {
    (name === DATES ? this.viewDatesDetailsClick : this.viewMembersDetailsClick).emit();
  }
}
