import { inject, Injectable } from '@angular/core';

import { WebEngageService } from './web-engage.service';

/** Where start-up asks for the taps on push and in-app messages. */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  private readonly webEngage = inject(WebEngageService);

  registerDevice(): void {
    this.webEngage.registerPushNotification();
  }
}
