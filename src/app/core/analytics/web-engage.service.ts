import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../common/utils.service';
import { logError, logWarning } from '../errors/console';
import type { User } from '../session/session.model';
import type { InAppMessage, PushPayload } from './message-payloads';

interface InAppTap {
  message: InAppMessage;
  actionId: string;
}

export interface MessageTapHandlers {
  push(payload: PushPayload | null): void;
  inApp(message: InAppMessage | null, actionId: string): void;
}

/** The object that WebEngage's plug-in adds to `window` on a phone. */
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

/** Tells the marketing service WebEngage about members and events, and reports taps on its messages. */
@Injectable({ providedIn: 'root' })
export class WebEngageService {
  private readonly utils = inject(UtilsService);
  private taps?: MessageTapHandlers;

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
   * Sets the handlers for taps on messages. In a browser, a developer can send the taps as events of `window`:
   * `pushTapped` with a payload as its `detail`, or `inAppTapped` with `{ message, actionId }`.
   */
  registerPushNotification(taps: MessageTapHandlers): void {
    this.taps = taps;
    if (this.utils.isRealMobileDevice()) {
      this.kit.push.onClick((_, payload) => {
        taps.push(payload);
      });
      this.kit.notification.onClick((message, actionId) => {
        taps.inApp(message, actionId);
      });
    } else {
      window.addEventListener('pushTapped', this.playPush);
      window.addEventListener('inAppTapped', this.playInAppMessage);
    }
  }

  private readonly playPush = (event: Event) => {
    this.taps?.push((event as CustomEvent<PushPayload | null>).detail);
  };

  private readonly playInAppMessage = (event: Event) => {
    const { message, actionId } = (event as CustomEvent<InAppTap>).detail;
    this.taps?.inApp(message, actionId);
  };

  private get kit(): WebEngageKit {
    return (window as unknown as { webengage: WebEngageKit }).webengage;
  }
}
