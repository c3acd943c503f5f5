import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** The balance, and more of it. */
const routes: Routes = [...areaToCome('Wallet')];
export default routes;
