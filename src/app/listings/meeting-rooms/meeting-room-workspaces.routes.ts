import type { Routes } from '@angular/router';

import { areaToCome } from '../../ui/area-to-come/area-to-come.routes';

/** Lists of workspaces with meeting rooms. */
const routes: Routes = [...areaToCome('Meeting rooms')];
export default routes;
