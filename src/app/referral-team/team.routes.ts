import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** Working as a team. */
const routes: Routes = [...areaToCome('Team Tavlo Pass')];
export default routes;
