import type { Routes } from '@angular/router';

import { areaToCome } from '../ui/area-to-come/area-to-come.routes';

/** The workspaces that the member liked. */
const routes: Routes = [...areaToCome('Shortlisted workspaces')];
export default routes;
