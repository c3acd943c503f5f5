import type { Injector } from '@angular/core';

import { environment } from '../../../settings/environment';
import { UtilsService } from '../common/utils.service';
import { logError, logInfo } from '../errors/console';
import { maskSecrets } from '../errors/mask-secrets';
import type { User } from '../session/session.model';
import type { Adaptor, Adaptors, Dispatcher, TrackedEvent } from './dispatcher.model';
import { AnalyticsSdk, type SuperProperties, type TrackingFlags } from './tracking.model';

export { flagsOf } from './analytics-events';

/** On a phone, only production builds send events to Firebase and Facebook. In a browser, no service gets any. */
export async function chooseDispatcher(injector: Injector): Promise<Dispatcher> {
  if (!injector.get(UtilsService).isRealMobileDevice()) {
    return new MockAnalyticsBaseService();
  }
  const { createAdaptors } = await import('./adaptors/create-adaptors');
  const { firebase, facebook, ...others } = createAdaptors(injector);
  return new AnalyticsBaseService(
    environment.production ? { ...others, firebase, facebook } : others,
  );
}

const { MIXPANEL, FIREBASE, FACEBOOK, WEBENGAGE, BRANCH_IO } = AnalyticsSdk;

export class AnalyticsBaseService implements Dispatcher {
  constructor(private readonly adaptors: Adaptors) {}

  init(): void {
    this.each([MIXPANEL, BRANCH_IO, FIREBASE], (adaptor) => adaptor.init?.());
  }

  trackEvent(event: TrackedEvent, flags: TrackingFlags): void {
    const receivers = [MIXPANEL, FIREBASE, FACEBOOK, WEBENGAGE, BRANCH_IO].filter(
      (sdk) => flags[sdk],
    );
    this.each(receivers, (adaptor) => adaptor.trackEvent(event));
  }

  identifyUser(user: User): void {
    this.each([MIXPANEL, WEBENGAGE, FIREBASE, BRANCH_IO], (adaptor) =>
      adaptor.identifyUser?.(user),
    );
  }

  registerUser(user: User): void {
    this.identifyUser(user);
  }

  setGenericProperties(properties: SuperProperties): void {
    this.each([MIXPANEL, WEBENGAGE], (adaptor) => adaptor.setSuperProperties?.(properties));
  }

  reset(): void {
    this.each([MIXPANEL, FIREBASE, WEBENGAGE, BRANCH_IO], (adaptor) => adaptor.reset?.());
  }

  private each(receivers: readonly AnalyticsSdk[], call: (adaptor: Adaptor) => unknown): void {
    for (const sdk of receivers) {
      const adaptor = this.adaptors[sdk];
      if (adaptor) {
        void attempt(sdk, () => call(adaptor));
      }
    }
  }
}

/** Only logs a failure, so that the other services still get the event and no error report is sent. */
async function attempt(sdk: AnalyticsSdk, call: () => unknown): Promise<void> {
  try {
    await call();
  } catch (failure) {
    logError(`error in ${sdk}`, failure);
  }
}

/** Used in a browser: logs what a phone would send. */
export class MockAnalyticsBaseService implements Dispatcher {
  init(): void {
    logInfo('Analytics init');
  }

  trackEvent({ name, properties }: TrackedEvent): void {
    logInfo(
      'Not Tracking Events in non mobile environment for mixpanel/webengage/firebase/facebook',
      name,
      maskSecrets(properties),
    );
  }

  identifyUser(user: User): void {
    logInfo('Not identifying user in non mobile environment for firebase', maskSecrets(user));
  }

  registerUser(user: User): void {
    logInfo('Not registering user in non mobile environment for firebase', maskSecrets(user));
  }

  setGenericProperties(properties: SuperProperties): void {
    logInfo('Not setting generic properties for mixpanel / webengage', properties);
  }

  reset(): void {
    logInfo('Resetting properties after logout');
  }
}
