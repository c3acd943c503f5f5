import type { Routes } from '@angular/router';

import { areaToCome } from '../../ui/area-to-come/area-to-come.routes';

/** The meeting-room listing as a tab. */
const routes: Routes = [...areaToCome('Meeting Rooms')];
export default routes;
