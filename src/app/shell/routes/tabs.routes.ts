import type { Routes } from '@angular/router';

import homeFeedRoutes from '../../home/home-feed.routes';
import TabsPage from './tabs.page';

/** Home is the only tab that is not loaded lazily, because nearly every start of the app opens it. */
const routes: Routes = [
  {
    path: '',
    component: TabsPage,
    children: [
      { path: 'feed', children: homeFeedRoutes },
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
