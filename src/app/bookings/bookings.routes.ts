import type { Routes } from '@angular/router';

import { BOOKING_SOURCE, DeskBookingSource } from './details/booking-source';

const loadDetails = () => import('./pages/booking-details.page');

/** A desk booking, its charges, and the workspaces that the member has booked before. */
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
