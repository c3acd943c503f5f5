import type { Routes } from '@angular/router';

import { BOOKING_FLOW } from '../checkout/booking/booking-flow';
import { COUPON_SOURCE } from '../checkout/booking/coupon-source';
import { BOOKED_SOURCE } from '../reservations/booking/booked-source';
import { CONFIRMATION_FLOW } from '../reservations/booking/confirmation-flow';
import { BookedRoom } from './booked-room';
import { MeetingRoomBookingFlow } from './meeting-room-booking-flow';

/** From a chosen size of room to a booked one. The first words come first, or they would name a workspace. */
const routes: Routes = [
  {
    path: 'confirm/:reservationId',
    loadComponent: () => import('../reservations/booking/booking-confirmation.page'),
    providers: [{ provide: CONFIRMATION_FLOW, useExisting: MeetingRoomBookingFlow }],
  },
  {
    path: 'success/:reservationId',
    loadComponent: () => import('../reservations/booking/booking-success.page'),
    providers: [{ provide: BOOKED_SOURCE, useClass: BookedRoom }],
  },
  {
    path: ':workspaceId/:capacity',
    loadComponent: () => import('./pages/meeting-room-booking.page'),
  },
  {
    path: 'confirm/:reservationId/coupons',
    loadComponent: () => import('../checkout/booking/coupons.page'),
    providers: [{ provide: COUPON_SOURCE, useExisting: MeetingRoomBookingFlow }],
  },
  {
    path: 'confirm/:reservationId/payment-mode',
    loadComponent: () => import('../checkout/booking/select-payment-mode.page'),
    providers: [{ provide: BOOKING_FLOW, useExisting: MeetingRoomBookingFlow }],
  },
];
export default routes;
