import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../common/utils.service';
import { BrowserService } from '../device/browser.service';
import { logError, logWarning } from '../errors/console';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import type { User } from '../session/session.model';
import {
  type InAppAction,
  linkOf,
  type PushPayload,
  readNavigationData,
  readQuery,
} from './message-payloads';
import { NotificationService } from './notification.service';

interface InAppMessage {
  actions?: InAppAction[];
}

interface InAppTap {
  message: InAppMessage;
  actionId: string;
}

/** What the marketing service's plug-in puts into the page on a phone. */
interface WebEngageKit {
  engage(): void;
  track(name: string, attributes: Record<string, unknown>): void;
  user: {
    login(id: string): void;
    logout(): void;
    setAttribute(name: string, value: unknown): void;
  };
  push: { onClick(callback: (link: string, payload: PushPayload | null) => void): void };
  notification: { onClick(callback: (message: InAppMessage, actionId: string) => void): void };
}

/** Time for the app to come to the front. */
const PUSH_DELAY = 1000;

/** The marketing service: members and events go to it, taps on its messages come from it. */
@Injectable({ providedIn: 'root' })
export class WebEngageService {
  private readonly utils = inject(UtilsService);
  private readonly browser = inject(BrowserService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly notifications = inject(NotificationService);

  init(): void {
    if (!this.utils.isRealMobileDevice()) {
      logWarning('Not initializing WebEngage plugin on browser environment');
      return;
    }
    try {
      this.kit.engage();
    } catch (failure) {
      logError('Error Initializing Web Engage', failure);
      throw failure;
    }
  }

  trackEvent(name: string, attributes: Record<string, unknown>): void {
    this.kit.track(name, attributes);
  }

  identifyUser(user: User): void {
    this.kit.user.login(JSON.stringify(user.phone));
    this.setUserProfileData(user);
  }

  setUserProfileData({ email, phone, name }: User): void {
    this.kit.user.setAttribute('we_email', email);
    this.kit.user.setAttribute('we_phone', `+91${phone}`);
    this.kit.user.setAttribute('we_first_name', name);
  }

  logoutSession(): void {
    this.kit.user.logout();
  }

  /**
   * Installs the handlers of taps; a second call changes nothing. In a browser page events play the taps:
   * `pushTapped` with a payload, `inAppTapped` with `{ message, actionId }` as their detail.
   */
  registerPushNotification(): void {
    if (this.utils.isRealMobileDevice()) {
      this.kit.push.onClick((_, payload) => {
        this.followPush(payload);
      });
      this.kit.notification.onClick((message, actionId) => {
        this.followInAppMessage(message, actionId);
      });
    } else {
      window.addEventListener('pushTapped', this.playPush);
      window.addEventListener('inAppTapped', this.playInAppMessage);
    }
  }

  private readonly playPush = (event: Event) => {
    this.followPush((event as CustomEvent<PushPayload | null>).detail);
  };

  private readonly playInAppMessage = (event: Event) => {
    const { message, actionId } = (event as CustomEvent<InAppTap>).detail;
    this.followInAppMessage(message, actionId);
  };

  private get kit(): WebEngageKit {
    return (window as unknown as { webengage: WebEngageKit }).webengage;
  }

  private followPush(payload: PushPayload | null): void {
    const custom = this.utils.isIos() ? payload?.customData : payload?.custom;
    const entry = Array.isArray(custom)
      ? custom.find(({ key }) => key === 'navigationData')
      : undefined;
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
      this.notifications.setNotificationPageChangeData(data);
    }, PUSH_DELAY);
  }

  private followInAppMessage(message: InAppMessage, actionId: string): void {
    const action = message.actions?.find(({ actionEId }) => actionEId === actionId);
    if (!action) {
      this.errorTracking.debugError(
        '[WebEngage] CTA information could be found for In-App Notification',
        { notificationCompleteData: message, actionId },
      );
      return;
    }
    const [path, query = ''] = linkOf(action)?.split('?') ?? [];
    if (!path) {
      return;
    }
    if (path.startsWith('http')) {
      void this.browser.open({ url: query ? `${path}?${query}` : path, windowName: '_system' });
    } else {
      this.notifications.setNotificationPageChangeData({
        url: path,
        queryParams: readQuery(query),
      });
    }
  }
}
