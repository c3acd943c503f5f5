import type { FacebookLoginPlugin } from '@capacitor-community/facebook-login';
import { registerPlugin } from '@capacitor/core';

import type { Adaptor, TrackedEvent } from '../dispatcher.model';

const FacebookLogin = registerPlugin<FacebookLoginPlugin>('FacebookLogin');

export class FacebookService implements Adaptor {
  trackEvent({ name, properties }: TrackedEvent): Promise<void> {
    return FacebookLogin.logEvent({
      eventName: name,
      parameters: properties ? toParameters(properties) : undefined,
    });
  }
}

/** Turns flags, lists and objects into JSON text, because Facebook's plug-in keeps only texts and numbers. */
function toParameters(properties: object): Record<string, string | number> {
  return Object.fromEntries(
    Object.entries(properties)
      .filter(([, value]) => value !== undefined && value !== null)
      .map(([key, value]: [string, unknown]) => [
        key,
        typeof value === 'number' || typeof value === 'string' ? value : JSON.stringify(value),
      ]),
  );
}
