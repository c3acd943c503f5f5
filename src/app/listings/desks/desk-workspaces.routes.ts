import type { Routes } from '@angular/router';

import { areaToCome } from '../../ui/area-to-come/area-to-come.routes';

/** Lists of workspaces with desks. */
const routes: Routes = [...areaToCome('Workspaces')];
export default routes;
