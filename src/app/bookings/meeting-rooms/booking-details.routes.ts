import type { Routes } from '@angular/router';

import { BOOKING_SOURCE, RoomBookingSource } from '../details/booking-source';

/** A meeting-room booking, and its charges. */
const routes: Routes = [
  {
    path: '',
    providers: [{ provide: BOOKING_SOURCE, useExisting: RoomBookingSource }],
    children: [
      { path: 'summary', loadComponent: () => import('../pages/booking-charges-summary.page') },
      { path: '', loadComponent: () => import('../pages/booking-details.page') },
    ],
  },
];
export default routes;
