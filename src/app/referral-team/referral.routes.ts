import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** Inviting friends. */
const routes: Routes = [...areaToCome('Refer & Earn')];
export default routes;
