import type { Routes } from '@angular/router';

const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('./tabs.page'),
    children: [
      { path: 'feed', loadChildren: () => import('../../home/home-feed.routes') },
      { path: 'tavlo', loadChildren: () => import('../../listings/desks/desk-tab.routes') },
      {
        path: 'meeting-room',
        loadChildren: () => import('../../listings/meeting-rooms/meeting-room-tab.routes'),
      },
      { path: 'bookings', loadChildren: () => import('../../bookings/bookings-tab.routes') },
    ],
  },
];
export default routes;
