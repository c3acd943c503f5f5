import type { Routes } from '@angular/router';

import { ProductType } from '../../core/constants/product-type';
import { membersOnly } from '../../core/session/members-only';

/** The pages for meeting rooms. `:slug` comes last, because it also matches paths such as `search`. */
const routes: Routes = [
  {
    path: 'workspaces/policy/cancellation',
    loadChildren: () => import('../../workspace-details/cancellation-policy.routes'),
    data: { product: ProductType.MEETING_ROOM },
  },
  {
    path: 'workspaces',
    loadChildren: () => import('../../listings/meeting-rooms/meeting-room-workspaces.routes'),
  },
  {
    path: 'book',
    loadChildren: () => import('../../meeting-room-booking/meeting-room-booking.routes'),
  },
  {
    path: 'search',
    loadChildren: () => import('../../listings/meeting-rooms/meeting-room-search.routes'),
  },
  {
    path: 'bookings/details/:reservationId',
    canActivate: [membersOnly],
    loadChildren: () => import('../../bookings/meeting-rooms/booking-details.routes'),
  },
  {
    path: ':slug',
    loadComponent: () =>
      import('../../workspace-details/pages/meeting-room-workspace-details.page'),
  },
];
export default routes;
