import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** From a chosen workspace to a booked room. */
const routes: Routes = [...areaToCome('Book a meeting room')];
export default routes;
