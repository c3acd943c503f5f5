import type { Routes } from '@angular/router';

import { areaToCome } from '../../ui/area-to-come/area-to-come.routes';

/** The desk listing as a tab. */
const routes: Routes = [...areaToCome('Desks')];
export default routes;
