import type { Routes } from '@angular/router';

import { COUPON_SOURCE } from '../checkout/coupons/coupon-source';
import { membersOnly } from '../core/session/members-only';
import { BOOKED_SOURCE } from '../reservations/booking/booked-source';
import { BOOKING_FLOW } from '../reservations/booking/booking-flow';
import { BookedDesks } from './booked-desks';
import { DeskBookingFlow } from './desk-booking-flow';

/** The steps of booking desks, from the choice of dates to the page "Booking Confirmed!". */
const routes: Routes = [
  {
    path: '',
    providers: [
      { provide: BOOKING_FLOW, useExisting: DeskBookingFlow },
      { provide: COUPON_SOURCE, useExisting: DeskBookingFlow },
      { provide: BOOKED_SOURCE, useClass: BookedDesks },
    ],
    children: [
      { path: ':workspaceId', loadComponent: () => import('./pages/book.page') },
      {
        path: 'update/:deskPrebookingId/dates',
        loadComponent: () => import('./pages/booking-dates-list.page'),
      },
      {
        path: '',
        canActivate: [membersOnly],
        children: [
          {
            path: ':workspaceId/add-members/:account',
            loadComponent: () => import('./members/members.page'),
          },
          {
            path: 'update/:deskPrebookingId/guests/:account',
            loadComponent: () => import('./members/members.page'),
          },
          {
            path: 'confirm/:deskPrebookingId',
            loadComponent: () => import('../reservations/booking/booking-confirmation.page'),
          },
          {
            path: 'confirm/:deskPrebookingId/coupons',
            loadComponent: () => import('../checkout/coupons/coupons.page'),
          },
          {
            path: 'confirm/:deskPrebookingId/payment-mode',
            loadComponent: () => import('../reservations/booking/select-payment-mode.page'),
          },
          {
            path: 'success/:batchId',
            loadComponent: () => import('../reservations/booking/booking-success.page'),
          },
        ],
      },
    ],
  },
];
export default routes;
