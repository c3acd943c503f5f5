import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** What the company pays for. */
const routes: Routes = [...areaToCome('Team plan')];
export default routes;
