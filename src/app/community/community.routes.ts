import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** The board of the members, and their benefits. */
const routes: Routes = [...areaToCome('Community')];
export default routes;
