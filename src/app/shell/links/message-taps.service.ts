/*
 * Turns a tapped message into a request for a page of the app or for a website in the browser.
 * Both methods find one entry in a list that the message carries, and report an error if it is
 * missing. A push message waits `PUSH_DELAY` and then requests a page, while a button of an in-app
 * message acts at once and can also open a website. Pages go to `NotificationService`, which
 * decides when they open.
 */
import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../../core/common/utils.service';
import { BrowserService } from '../../core/device/browser.service';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import {
  type InAppMessage,
  linkOf,
  listOf,
  type PushPayload,
  readNavigationData,
  readQuery,
} from '../../core/analytics/message-payloads';
import { NotificationService } from './notification.service';

/** Milliseconds. Gives the app time to come to the front. */
const PUSH_DELAY = 1000;

/** Opens the page or website to which a tapped message leads. */
@Injectable({ providedIn: 'root' })
export class MessageTapsService {
  private readonly utils = inject(UtilsService);
  private readonly browser = inject(BrowserService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly notifications = inject(NotificationService);

  followPush(payload: PushPayload | null): void {
    const custom = this.utils.isIos() ? payload?.customData : payload?.custom;
    const entry = listOf(custom).find(({ key }) => key === 'navigationData');
    if (!entry) {
      this.errorTracking.debugError(
        '[WebEngage] Navigation data not present for the push notification',
        { pushNotificationData: payload },
      );
      return;
    }
    const data = readNavigationData(entry);
    if (!data) {
      this.errorTracking.debugError('[WebEngage] Malformed Navigation Data', {
        navigationDataObj: entry,
      });
      return;
    }
    setTimeout(() => {
      this.notifications.redirectToPage(data);
    }, PUSH_DELAY);
  }

  followInAppMessage(message: InAppMessage | null, actionId: string): void {
    const action = listOf(message?.actions).find(({ actionEId }) => actionEId === actionId);
    if (!action) {
      this.errorTracking.debugError(
        '[WebEngage] CTA information could be found for In-App Notification',
        { notificationCompleteData: message, actionId },
      );
      return;
    }
    // A button without a link gives an empty array here, so `path` is undefined and the tap ends
    // without an error report. `/x?id=8` gives the path `/x` and the query `id=8`.
    const [path, query = ''] = linkOf(action)?.split('?') ?? [];
    if (!path) {
      return;
    }
    if (path.startsWith('http')) {
      // The split removed the question mark, so it is put back, but only if a query follows.
      void this.browser.open({ url: query ? `${path}?${query}` : path, windowName: '_system' });
    } else {
      this.notifications.redirectToPage({
        url: path,
        queryParams: readQuery(query),
      });
    }
  }
}
