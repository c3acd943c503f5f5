import type { FirebaseAnalyticsPlugin } from '@capacitor-firebase/analytics';
import { registerPlugin } from '@capacitor/core';

import { logError } from '../../errors/console';
import type { User } from '../../session/session.model';
import type { Adaptor, TrackedEvent } from '../dispatchers';

/** Taken from the phone by name: the package's own way in would bring the service's web kit along. */
const FirebaseAnalytics = registerPlugin<FirebaseAnalyticsPlugin>('FirebaseAnalytics');

export class FirebaseService implements Adaptor {
  trackEvent({ name, properties }: TrackedEvent): void {
    FirebaseAnalytics.logEvent({ name, params: properties }).catch((failure: unknown) => {
      logError('error in logEvent ', failure);
    });
  }

  identifyUser({ phone }: User): void {
    void FirebaseAnalytics.setUserId({ userId: phone });
  }

  reset(): void {
    void FirebaseAnalytics.resetAnalyticsData();
  }
}
