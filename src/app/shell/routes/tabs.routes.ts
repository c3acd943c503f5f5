import type { Routes } from '@angular/router';

import homeFeedRoutes from '../../home/home-feed.routes';
import TabsPage from './tabs.page';

/** Nearly every start ends on Home, so its code comes with the app's own. */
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
