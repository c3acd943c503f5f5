import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** One desk booking. */
const routes: Routes = [...areaToCome('Your booking')];
export default routes;
