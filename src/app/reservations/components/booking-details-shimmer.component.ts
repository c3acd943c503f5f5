import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A grey placeholder, shown while the details of a booking load. */
@Component({
  selector: 'app-booking-details-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="row"><i style="width: 50%; height: 20px"></i><i style="width: 20%"></i></div>
    <i style="width: 60%"></i>
    <i style="width: 45%"></i>
    <div class="row">
      <div class="lines"><i></i><i></i><i style="width: 70%"></i></div>
      <i style="width: 88px; height: 88px"></i>
    </div>
    <i style="height: 42px"></i>
    <i style="height: 74px"></i>
    <i style="width: 40%; height: 20px"></i>
    <i></i>
    <i style="width: 80%"></i>
    <i style="height: 126px"></i>
  `,
  styles: `
    .row {
      display: flex;
      justify-content: space-between;
      gap: 16px;
    }
    .lines {
      flex: 1;
      display: grid;
      align-content: space-between;
    }
  `,
  host: { class: 'stack skeleton' },
})
export class BookingDetailsShimmerComponent {}
