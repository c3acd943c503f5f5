import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** What came into the wallet and went out. */
const routes: Routes = [...areaToCome('Transactions')];
export default routes;
