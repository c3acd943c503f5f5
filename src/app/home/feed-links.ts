/*
 * Gives feed components one place for link navigation and tap reports. `track` and `follow` do not
 * call each other, so a caller that needs both must call both.
 */
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { BrowserService } from '../core/device/browser.service';
import type { FeedAnalytics, FeedLink } from './feed.model';

/** Opens the link of a tapped feed item, and reports the tap to analytics. */
@Injectable({ providedIn: 'root' })
export class FeedLinks {
  private readonly pages = inject(NavController);
  private readonly browser = inject(BrowserService);
  private readonly analytics = inject(AnalyticsService);

  track(analytics: FeedAnalytics | undefined): void {
    this.analytics.trackBackendGeneratedEvent(analytics?.onclick);
  }

  /**
   * A missing link or one without a URL does nothing. An external URL goes to the browser service,
   * and any other URL is opened as a page inside the app.
   */
  follow({ url, isExternalUrl }: FeedLink = {}): void {
    if (url && isExternalUrl) {
      void this.browser.open({ url, windowName: '_system' });
    } else if (url) {
      void this.pages.navigateForward(url);
    }
  }
}
