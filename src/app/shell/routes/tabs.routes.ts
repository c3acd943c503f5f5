import type { Routes } from '@angular/router';

import { areaToCome } from '../../ui/area-to-come/area-to-come.routes';

const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('./tabs.page'),
    children: [
      { path: 'feed', loadChildren: () => import('../../home/home-feed.routes') },
      { path: 'tavlo', children: areaToCome('Desks') },
      { path: 'meeting-room', children: areaToCome('Meeting Rooms') },
      { path: 'bookings', loadChildren: () => import('../../bookings/bookings-tab.routes') },
    ],
  },
];
export default routes;
