import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** Questions, answers and tickets. */
const routes: Routes = [...areaToCome('Help')];
export default routes;
