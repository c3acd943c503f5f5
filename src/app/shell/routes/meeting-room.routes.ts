import type { Routes } from '@angular/router';

import { areaToCome } from '../../ui/area-to-come/area-to-come.routes';

/** The pages of the meeting-room product; a workspace's own page comes last, or it would take every path. */
const routes: Routes = [
  { path: 'workspaces', children: areaToCome('Meeting rooms') },
  { path: 'book', children: areaToCome('Book a meeting room') },
  { path: 'search', children: areaToCome('Search') },
  { path: 'bookings/details/:reservationId', children: areaToCome('Your booking') },
  { path: ':slug', children: areaToCome('Meeting room') },
];
export default routes;
