import type { Routes } from '@angular/router';

import { BOOKING_SOURCE, DeskBookingSource } from './details/booking-source';

const loadDetails = () => import('./pages/booking-details.page');

/** One desk booking, what it cost, and the places of earlier ones. */
const routes: Routes = [
  {
    path: '',
    providers: [{ provide: BOOKING_SOURCE, useExisting: DeskBookingSource }],
    children: [
      { path: 'workspaces', loadComponent: () => import('./pages/booked-workspaces.page') },
      { path: 'details/:bookingId', loadComponent: loadDetails },
      {
        path: 'details/:bookingId/summary',
        loadComponent: () => import('./pages/booking-charges-summary.page'),
      },
      { path: '', loadComponent: loadDetails },
    ],
  },
];
export default routes;
