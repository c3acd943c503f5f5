import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** A web page inside the app. */
const routes: Routes = [...areaToCome('Page')];
export default routes;
