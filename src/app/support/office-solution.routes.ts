import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** The form for companies that want an office of their own. */
const routes: Routes = [...areaToCome('Office spaces')];
export default routes;
