import type { Injector } from '@angular/core';

import { WebEngageService } from '../web-engage.service';
import type { Adaptor } from '../dispatcher.model';
import type { AnalyticsSdk } from '../tracking.model';
import { BranchIoService } from './branch-io.service';
import { FacebookService } from './facebook.service';
import { FirebaseService } from './firebase.service';
import { MixPanelService } from './mix-panel.service';
import { WebEngageAnalyticsService } from './web-engage-analytics.service';

/** Import this file only on a phone, because it loads the code for all these services. */
export function createAdaptors(injector: Injector): Record<AnalyticsSdk, Adaptor> {
  return {
    mixpanel: new MixPanelService(),
    firebase: new FirebaseService(),
    facebook: new FacebookService(),
    webengage: new WebEngageAnalyticsService(injector.get(WebEngageService)),
    branchIO: new BranchIoService(),
  };
}
