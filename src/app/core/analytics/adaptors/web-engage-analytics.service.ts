import type { WebEngageService } from '../web-engage.service';
import type { User } from '../../session/session.model';
import type { Adaptor, TrackedEvent } from '../dispatcher.model';
import { EventClock } from '../event-clock';
import type { SuperProperties } from '../tracking.model';

export class WebEngageAnalyticsService implements Adaptor {
  private readonly clock = new EventClock();
  /** Properties to send with each event, because WebEngage does not remember them. */
  private superAttributes: SuperProperties = {};

  constructor(private readonly webEngage: WebEngageService) {}

  trackEvent({ name, properties, sentAt }: TrackedEvent): void {
    this.webEngage.trackEvent(name, {
      ...this.superAttributes,
      ...properties,
      time: this.clock.timeFor(sentAt),
    });
  }

  identifyUser(user: User): void {
    this.webEngage.identifyUser(user);
  }

  setSuperProperties(properties: SuperProperties): void {
    this.superAttributes = { ...this.superAttributes, ...properties };
  }

  reset(): void {
    this.webEngage.logoutSession();
    this.superAttributes = {};
  }
}
