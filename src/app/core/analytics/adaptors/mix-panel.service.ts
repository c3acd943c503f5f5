import mixpanel from 'mixpanel-browser/src/loaders/loader-module-core';

import { environment } from '../../../../settings/environment';
import { logError } from '../../errors/console';
import type { User } from '../../session/session.model';
import type { Adaptor, TrackedEvent } from '../dispatcher.model';
import { EventClock } from '../event-clock';
import type { SuperProperties } from '../tracking.model';

export class MixPanelService implements Adaptor {
  private readonly clock = new EventClock();

  init(): void {
    try {
      // Do not use cookies, because the web view of an iPhone keeps none for the app's own pages.
      mixpanel.init(environment.mixPanelToken, { persistence: 'localStorage' });
    } catch (failure) {
      logError('Error Initializing MixPanel', failure);
    }
  }

  trackEvent({ name, properties, sentAt }: TrackedEvent): void {
    mixpanel.track(name, { ...properties, time: this.clock.timeFor(sentAt) });
  }

  identifyUser(user: User): void {
    mixpanel.identify(JSON.stringify(user.phone));
    mixpanel.people.set({ $email: user.email, $name: user.name, $phone: user.phone });
    // This needs its own call, because Mixpanel ignores `$user_id` inside an object.
    mixpanel.people.set('$user_id', user.phone);
  }

  setSuperProperties(properties: SuperProperties): void {
    mixpanel.register(properties);
  }

  reset(): void {
    mixpanel.reset();
  }
}
