import type { FacebookLoginPlugin } from '@capacitor-community/facebook-login';
import { registerPlugin } from '@capacitor/core';

import type { Adaptor, TrackedEvent } from '../dispatchers';

const FacebookLogin = registerPlugin<FacebookLoginPlugin>('FacebookLogin');

export class FacebookService implements Adaptor {
  trackEvent({ name, properties }: TrackedEvent): void {
    void FacebookLogin.logEvent({
      eventName: name,
      // The service takes texts and numbers only.
      parameters: Object.fromEntries(
        Object.entries(properties).map(([key, value]) => [
          key,
          typeof value === 'number' || typeof value === 'string' ? value : JSON.stringify(value),
        ]),
      ),
    });
  }
}
