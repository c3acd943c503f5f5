import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { EMPTY, of } from 'rxjs';
import { expect, it } from 'vitest';

import { deskReservation, roomReservation } from '../../../sandbox/bookings/booking-records';
import { bookingById, seedBookings } from '../../../sandbox/bookings/bookings';
import { allMembers } from '../../../sandbox/members/members';
import { brokenBy } from '../../testing/gaps';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { ReservationService } from '../reservations/reservation.service';
import { PromotionService } from '../ui/promotion/promotion.service';
import { MeetingRoomBookingCardComponent } from './components/meeting-room-booking-card.component';
import { TavloBookingCardComponent } from './components/tavlo-booking-card.component';
import { BOOKING_SOURCE, DeskBookingSource, RoomBookingSource } from './details/booking-source';
import BookingChargesSummaryPage from './pages/booking-charges-summary.page';
import BookingsDetailsComponent from './pages/booking-details.page';

const place = { at: 'green-ink-airport-road-hebbal', inDays: 3 };
const [desk, room] = seedBookings(
  [
    { ...place, guest: 'Ravi Menon' },
    { ...place, slot: [690, 780] },
  ],
  allMembers()[0]!,
).map((id) => {
  const booking = bookingById(id)!;
  return booking.product === 'MEETING_ROOM' ? roomReservation(booking) : deskReservation(booking);
});

it.each([
  ['desk', 'card', desk, TavloBookingCardComponent],
  ['desk', 'page', desk, BookingsDetailsComponent],
  ['desk', 'charges', desk, BookingChargesSummaryPage],
  ['room', 'card', room, MeetingRoomBookingCardComponent],
  ['room', 'page', room, BookingsDetailsComponent],
  ['room', 'charges', room, BookingChargesSummaryPage],
])(
  'the booking of a %s that lacks something shows the rest on its %s',
  (what, where, record, component) => {
    let reservation = record!;
    const reply = () => of({ success: true, data: { reservation } });
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useValue: { pop: () => false, navigateRoot: () => true } },
        { provide: GlobalService, useValue: { presentToast: () => undefined } },
        { provide: AnalyticsService, useValue: { track: () => undefined } },
        { provide: PromotionService, useValue: { getPromotionData: () => EMPTY } },
        {
          provide: ReservationService,
          useValue: {
            getReservationById: reply,
            getBookingListUpdate: () => EMPTY,
            hasJustCancelled: () => false,
          },
        },
        { provide: MrReservationService, useValue: { getMeetingRoomReservationDetail: reply } },
        {
          provide: BOOKING_SOURCE,
          useExisting: what === 'desk' ? DeskBookingSource : RoomBookingSource,
        },
        {
          provide: ActivatedRoute,
          useValue: {
            snapshot: { paramMap: convertToParamMap({ bookingId: 'b', reservationId: 'b' }) },
          },
        },
      ],
    });
    const broken = brokenBy(record!, (odd) => {
      reservation = odd;
      const fixture = TestBed.createComponent<unknown>(component);
      if (where === 'card') {
        fixture.componentRef.setInput('config', { reservation });
      }
      fixture.detectChanges();
      const text = (fixture.nativeElement as HTMLElement).textContent;
      fixture.destroy();
      return text || 'undefined';
    });
    expect(broken).toEqual([]);
  },
);
