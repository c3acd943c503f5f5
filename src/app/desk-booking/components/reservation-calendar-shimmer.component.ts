import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Grey placeholders, shown while the booking page or its calendar loads. */
@Component({
  selector: 'app-reservation-calendar-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <i style="height: 40px"></i>
    <i style="height: 108px"></i>
    <i style="height: 108px"></i>
    <i style="height: 20px; width: 60%"></i>
    <i style="height: 60px"></i>
    <i style="height: 20px; width: 45%"></i>
    <i style="height: 90px"></i>
  `,
  host: { class: 'stack skeleton' },
})
export class ReservationCalendarShimmerComponent {}
