import { inject, Injectable, Injector } from '@angular/core';

import { WebEngageService } from '../../core/analytics/web-engage.service';
import type { MessageTapsService } from './message-taps.service';

/** Listens for taps on push and in-app messages. */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  private readonly webEngage = inject(WebEngageService);
  private readonly injector = inject(Injector);

  registerDevice(): void {
    this.webEngage.registerPushNotification({
      push: (payload) =>
        void this.follow((taps) => {
          taps.followPush(payload);
        }),
      inApp: (message, actionId) =>
        void this.follow((taps) => {
          taps.followInAppMessage(message, actionId);
        }),
    });
  }

  /** Loads `MessageTapsService` only when a message is tapped, because most members open the app without one. */
  private async follow(tap: (taps: MessageTapsService) => void): Promise<void> {
    const { MessageTapsService } = await import('./message-taps.service');
    tap(this.injector.get(MessageTapsService));
  }
}
