import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { EMPTY, of } from 'rxjs';
import { expect, it } from 'vitest';

import {
  cardRecord,
  deskReservation,
  roomReservation,
} from '../../../sandbox/bookings/booking-records';
import { bookingById, seedBookings } from '../../../sandbox/bookings/bookings';
import { allMembers } from '../../../sandbox/members/members';
import { brokenBy } from '../../testing/gaps';
import { textOf } from '../../testing/text-of';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import { StorageService } from '../core/device/storage.service';
import { UserService } from '../core/session/user.service';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { ReservationService } from '../reservations/reservation.service';
import { PromotionService } from '../ui/promotion/promotion.service';
import { BOOKING_SOURCE, DeskBookingSource, RoomBookingSource } from './details/booking-source';
import BookingChargesSummaryPage from './pages/booking-charges-summary.page';
import BookingsDetailsComponent from './pages/booking-details.page';
import BookingsListComponent from './pages/bookings-list.page';

const place = { at: 'green-ink-airport-road-hebbal', inDays: 3 };
const bookings = seedBookings(
  [
    { ...place, guest: 'Ravi Menon' },
    { ...place, slot: [690, 780] },
    { at: 'orbit-desk-club-lakeside-one-bellandur', inDays: -3 },
  ],
  allMembers()[0]!,
).map((id) => bookingById(id)!);
const [deskCard, roomCard, past] = bookings.map((booking) => cardRecord(booking).reservation);
const [desk, room] = bookings.map((booking) =>
  booking.product === 'MEETING_ROOM' ? roomReservation(booking) : deskReservation(booking),
);

it.each([
  ['desk', 'list of bookings', deskCard, BookingsListComponent],
  ['desk', 'details page', desk, BookingsDetailsComponent],
  ['desk', 'charges summary', desk, BookingChargesSummaryPage],
  ['room', 'list of bookings', roomCard, BookingsListComponent],
  ['room', 'details page', room, BookingsDetailsComponent],
  ['room', 'charges summary', room, BookingChargesSummaryPage],
])(
  'if a %s booking lacks a field, the %s shows no "undefined" and does not fail',
  (what, _where, record, component) => {
    let entry: { reservation?: object } = {};
    const reply = () => of({ success: true, data: entry });
    const list = () => of({ success: true, data: { bookings: [entry, { reservation: past }] } });
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useValue: { pop: () => false, navigateRoot: () => true } },
        { provide: GlobalService, useValue: { presentToast: () => undefined } },
        { provide: AnalyticsService, useValue: { track: () => undefined } },
        // The guide to the visit code counts as closed. Otherwise it would still be loading when the tests end.
        { provide: StorageService, useValue: { getItemAsPromise: () => Promise.resolve(true) } },
        { provide: PromotionService, useValue: { getPromotionData: () => EMPTY } },
        {
          provide: ReservationService,
          useValue: {
            getReservationById: reply,
            getReservationsList: list,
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
    TestBed.inject(UserService).setIsAnonymous(false);
    const broken = brokenBy({ reservation: record! }, (odd) => {
      entry = odd;
      const text = textOf(component);
      if (component === BookingsListComponent) {
        expect(text, 'the other booking must stay in the list').toContain('Orbit');
      }
      return text;
    });
    expect(broken).toEqual([]);
  },
);
