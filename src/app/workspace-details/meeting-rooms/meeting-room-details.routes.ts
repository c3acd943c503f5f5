import type { Routes } from '@angular/router';

import { areaToCome } from '../../ui/area-to-come/area-to-come.routes';

/** The page of a workspace with meeting rooms. */
const routes: Routes = [...areaToCome('Meeting room')];
export default routes;
