import type { FirebaseAnalyticsPlugin } from '@capacitor-firebase/analytics';
import { registerPlugin } from '@capacitor/core';

import { logError } from '../../errors/console';
import type { User } from '../../session/session.model';
import type { Adaptor, TrackedEvent } from '../dispatcher.model';

/** Registered by name: an import of the package would also put Firebase's code for browsers into the build. */
const FirebaseAnalytics = registerPlugin<FirebaseAnalyticsPlugin>('FirebaseAnalytics');

export class FirebaseService implements Adaptor {
  async trackEvent({ name, properties }: TrackedEvent): Promise<void> {
    // On Android, the plug-in drops all properties after one that is null.
    const known = Object.entries(properties ?? {}).filter(([, value]) => value !== null);
    try {
      await FirebaseAnalytics.logEvent({ name, params: Object.fromEntries(known) });
    } catch (failure) {
      logError('error in logEvent ', failure);
    }
  }

  identifyUser({ phone }: User): Promise<void> {
    return FirebaseAnalytics.setUserId({ userId: String(phone) });
  }

  reset(): Promise<void> {
    return FirebaseAnalytics.resetAnalyticsData();
  }
}
