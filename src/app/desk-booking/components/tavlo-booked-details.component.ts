import { ChangeDetectionStrategy, Component, computed, input, viewChild } from '@angular/core';

import type { ParsedBookingSuccessData } from '../../reservations/desks/desk-booking-parser';
import {
  BookingDetailsSheetModalComponent,
  BookingDetailsSheetType,
} from './booking-details-sheet.modal';
import { TavloBookingDetailsContentComponent } from './tavlo-booking-details-content.component';

/** Shows the booked desks on the page "Booking Confirmed!": where, when and for whom. */
@Component({
  selector: 'app-tavlo-booked-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BookingDetailsSheetModalComponent, TavloBookingDetailsContentComponent],
  template: `
    <app-tavlo-booking-details-content
      [config]="content()"
      (viewMembersDetailsClick)="showMembers()"
      (viewDatesDetailsClick)="showDates()"
    />
    <app-booking-detials-sheet-modal />
  `,
})
export class TavloBookedDetailsComponent {
  readonly booking = input.required<ParsedBookingSuccessData>();

  private readonly sheet = viewChild.required(BookingDetailsSheetModalComponent);
  protected readonly content = computed(() => {
    const { workspace, members, reservations } = this.booking();
    return {
      workspaceDisplayName: workspace.displayName,
      formattedAddress: workspace.address,
      dates: reservations.map(({ date }) => date),
      members,
    };
  });

  protected showMembers(): void {
    const { members } = this.booking();
    this.sheet().present({ type: BookingDetailsSheetType.MEMBERS, data: { members } });
  }

  protected showDates(): void {
    this.sheet().present({
      type: BookingDetailsSheetType.DATES,
      data: { dates: this.content().dates, rawWorkHours: this.booking().workspace.workHours },
    });
  }
}
