import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** From a chosen size of room to a booked one. The first words come first, or they would name a workspace. */
const routes: Routes = [
  { path: 'confirm/:reservationId', children: areaToCome('Confirm Booking') },
  { path: 'success/:reservationId', children: areaToCome('Booking Confirmed!') },
  {
    path: ':workspaceId/:capacity',
    loadComponent: () => import('./pages/meeting-room-booking.page'),
  },
];
export default routes;
