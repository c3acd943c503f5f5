import { inject, Injectable, Injector } from '@angular/core';

import { ProductType } from '../constants/product-type';
import { logError } from '../errors/console';
import type { User } from '../session/session.model';
import { FirstScreenService } from '../speed/first-screen.service';
import type { AnalyticsEvent, flagsOf } from './analytics-events';
import type { Dispatcher } from './dispatcher.model';
import type { EventPropertiesOf } from './event-properties.model';
import type { BackendAnalyticsEvent, SuperProperties } from './tracking.model';

interface Services {
  dispatcher: Dispatcher;
  flagsOf: typeof flagsOf;
}

/** The arguments of `track` after the event: none if the event has no properties. */
type PropertiesArgument<E extends AnalyticsEvent> = EventPropertiesOf[E] extends null
  ? []
  : [properties: EventPropertiesOf[E]];

/**
 * Sends events to the analytics and marketing services. If an event has its own method, use that method instead of
 * `track`, because it does more than send the event. The first events wait until the services have loaded.
 */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly injector = inject(Injector);
  private services?: Promise<Services>;

  init(): void {
    this.services ??= this.loadServices();
  }

  identifyUser(user: User): void {
    this.dispatch((dispatcher) => {
      dispatcher.identifyUser(user);
    });
  }

  setGenericProperties(properties: SuperProperties): void {
    this.dispatch((dispatcher) => {
      dispatcher.setGenericProperties(properties);
    });
  }

  track<E extends AnalyticsEvent>(event: E, ...[properties]: PropertiesArgument<E>): void {
    this.dispatchEvent(event, event, properties ?? null);
  }

  trackLoginSuccess(user: User, properties: EventPropertiesOf['LOGIN_SUCCESS']): void {
    this.identifyUser(user);
    this.track('LOGIN_SUCCESS', properties);
  }

  trackAutoLoginSuccess(user: User, properties: EventPropertiesOf['AUTO_LOGIN_SUCCESS']): void {
    this.identifyUser(user);
    this.track('AUTO_LOGIN_SUCCESS', properties);
  }

  trackSignupSuccess(user: User, properties: EventPropertiesOf['SIGNUP_SUCCESS']): void {
    this.dispatch((dispatcher) => {
      dispatcher.registerUser(user);
    });
    this.track('SIGNUP_SUCCESS', properties);
  }

  /** Sends the event before the reset, so that it still belongs to the member. */
  trackUserLogout(properties: EventPropertiesOf['LOGOUT']): void {
    this.track('LOGOUT', properties);
    this.dispatch((dispatcher) => {
      dispatcher.reset();
    });
  }

  trackBookingSuccess(properties: EventPropertiesOf['BOOKING_SUCCESS']): void {
    this.track('BOOKING_SUCCESS', properties);
    if (properties.product === ProductType.MEETING_ROOM) {
      this.track('BOOKING_SUCCESS_MR', properties);
    }
  }

  trackBackendGeneratedEvent(event: BackendAnalyticsEvent | undefined): void {
    if (!event) {
      return;
    }
    const { eventName, data } = event;
    this.dispatchEvent(null, eventName, data);
  }

  private dispatchEvent(
    event: AnalyticsEvent | null,
    name: string,
    properties: object | null,
  ): void {
    // Read the time and copy the properties now, because the services may load much later.
    const tracked = { name, properties: properties && { ...properties }, sentAt: Date.now() };
    this.dispatch((dispatcher, flagsOf) => {
      dispatcher.trackEvent(tracked, flagsOf(event));
    });
  }

  private dispatch(call: (dispatcher: Dispatcher, flags: typeof flagsOf) => void): void {
    this.services
      ?.then(({ dispatcher, flagsOf }) => {
        call(dispatcher, flagsOf);
      })
      .catch(logError);
  }

  private async loadServices(): Promise<Services> {
    await this.injector.get(FirstScreenService).shown;
    const { chooseDispatcher, flagsOf } = await import('./dispatchers');
    const dispatcher = await chooseDispatcher(this.injector);
    dispatcher.init();
    return { dispatcher, flagsOf };
  }
}
