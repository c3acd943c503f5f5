import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import {
  PriceDetailsComponent,
  type PriceDetailsConfig,
} from '../../reservations/components/price-details.component';
import type { MeetingRoomReservationSummary } from '../../reservations/meeting-rooms/meeting-room-reservation.model';
import { MeetingRoomBookingDetailsContentComponent } from './meeting-room-booking-details-content.component';

/** Shows a meeting-room booking before it is paid: the place, the time and the price. */
@Component({
  selector: 'app-room-confirmation-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MeetingRoomBookingDetailsContentComponent, PriceDetailsComponent],
  template: `
    <section class="raised">
      <h2>Booking Details</h2>
      <app-meeting-room-booking-details-content [booking]="summary()" />
    </section>
    <app-price-details [config]="price()" />
  `,
  styleUrl: '../../reservations/booking/confirmation-details.css',
})
export class RoomConfirmationDetailsComponent {
  readonly summary = input.required<MeetingRoomReservationSummary>();

  protected readonly price = computed<PriceDetailsConfig>(() => {
    const { pricing } = this.summary();
    return {
      unit: {
        label: 'Price per hour',
        price: pricing.pricePerHour,
        rackPrice: pricing.rackPricePerHour,
      },
      factors: [{ label: 'Hours', value: pricing.hours }],
      formula: 'Price per hours x Hours',
      total: pricing,
    };
  });
}
