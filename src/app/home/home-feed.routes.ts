import type { Routes } from '@angular/router';

import HomeFeedComponent from './pages/home-feed.page';

const routes: Routes = [{ path: '', component: HomeFeedComponent }];
export default routes;
