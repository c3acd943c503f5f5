import type { Routes } from '@angular/router';

import { COUPON_SOURCE } from '../checkout/coupons/coupon-source';
import { membersOnly } from '../core/session/members-only';
import { BOOKED_SOURCE } from '../reservations/booking/booked-source';
import { BOOKING_FLOW } from '../reservations/booking/booking-flow';
import { BookedRoom } from './booked-room';
import { MeetingRoomBookingFlow } from './meeting-room-booking-flow';

/** Steps of booking a room. `:workspaceId/:capacity` comes last, because it also matches `confirm/:reservationId`. */
const routes: Routes = [
  {
    path: '',
    providers: [
      { provide: BOOKING_FLOW, useExisting: MeetingRoomBookingFlow },
      { provide: COUPON_SOURCE, useExisting: MeetingRoomBookingFlow },
      { provide: BOOKED_SOURCE, useClass: BookedRoom },
    ],
    children: [
      {
        path: '',
        canActivate: [membersOnly],
        children: [
          {
            path: 'confirm/:reservationId',
            loadComponent: () => import('../reservations/booking/booking-confirmation.page'),
          },
          {
            path: 'confirm/:reservationId/coupons',
            loadComponent: () => import('../checkout/coupons/coupons.page'),
          },
          {
            path: 'confirm/:reservationId/payment-mode',
            loadComponent: () => import('../reservations/booking/select-payment-mode.page'),
          },
          {
            path: 'success/:reservationId',
            loadComponent: () => import('../reservations/booking/booking-success.page'),
          },
        ],
      },
      {
        path: ':workspaceId/:capacity',
        loadComponent: () => import('./pages/meeting-room-booking.page'),
      },
    ],
  },
];
export default routes;
