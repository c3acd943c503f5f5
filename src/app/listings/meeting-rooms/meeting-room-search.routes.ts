import type { Routes } from '@angular/router';

import { areaToCome } from '../../ui/area-to-come/area-to-come.routes';

/** Places and workspaces with meeting rooms. */
const routes: Routes = [...areaToCome('Search')];
export default routes;
