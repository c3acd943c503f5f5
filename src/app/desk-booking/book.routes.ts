import type { Routes } from '@angular/router';

import { BOOKING_FLOW } from '../checkout/booking/booking-flow';
import { COUPON_SOURCE } from '../checkout/booking/coupon-source';
import { BOOKED_SOURCE } from '../reservations/booking/booked-source';
import { CONFIRMATION_FLOW } from '../reservations/booking/confirmation-flow';
import { BookedDesks } from './booked-desks';
import { DeskBookingFlow } from './desk-booking-flow';

/** From a chosen workspace to a booked desk. */
const routes: Routes = [
  { path: ':workspaceId', loadComponent: () => import('./pages/book.page') },
  {
    path: ':workspaceId/add-members/:account',
    loadComponent: () => import('./members/members.page'),
  },
  {
    path: 'update/:deskPrebookingId/dates',
    loadComponent: () => import('./pages/booking-dates-list.page'),
  },
  {
    path: 'update/:deskPrebookingId/guests/:account',
    loadComponent: () => import('./members/members.page'),
  },
  {
    path: 'confirm/:deskPrebookingId',
    loadComponent: () => import('../reservations/booking/booking-confirmation.page'),
    providers: [{ provide: CONFIRMATION_FLOW, useExisting: DeskBookingFlow }],
  },
  {
    path: 'success/:batchId',
    loadComponent: () => import('../reservations/booking/booking-success.page'),
    providers: [{ provide: BOOKED_SOURCE, useClass: BookedDesks }],
  },
  {
    path: 'confirm/:deskPrebookingId/coupons',
    loadComponent: () => import('../checkout/booking/coupons.page'),
    providers: [{ provide: COUPON_SOURCE, useExisting: DeskBookingFlow }],
  },
  {
    path: 'confirm/:deskPrebookingId/payment-mode',
    loadComponent: () => import('../checkout/booking/select-payment-mode.page'),
    providers: [{ provide: BOOKING_FLOW, useExisting: DeskBookingFlow }],
  },
];
export default routes;
