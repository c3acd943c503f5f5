import type { Injector } from '@angular/core';

import { environment } from '../../../settings/environment';
import { UtilsService } from '../common/utils.service';
import { logInfo } from '../errors/console';
import { maskSecrets } from '../errors/mask-secrets';
import { WebEngageService } from '../links/web-engage.service';
import type { User } from '../session/session.model';
import { BranchIoService } from './adaptors/branch-io.service';
import { FacebookService } from './adaptors/facebook.service';
import { FirebaseService } from './adaptors/firebase.service';
import { MixPanelService } from './adaptors/mix-panel.service';
import { WebEngageAnalyticsService } from './adaptors/web-engage-analytics.service';
import {
  AnalyticsSdk,
  type EventProperties,
  type SuperProperties,
  type TrackingFlags,
} from './tracking.model';

export interface TrackedEvent {
  name: string;
  properties: EventProperties;
  /** When it happened, which can be before the services had loaded. */
  sentAt: number;
}

/** One outside service; it leaves out what it has no use for. */
export interface Adaptor {
  init?(): void;
  trackEvent(event: TrackedEvent): void;
  identifyUser?(user: User): void;
  setSuperProperties?(properties: SuperProperties): void;
  reset?(): void;
}

export interface Dispatcher {
  init(): void;
  trackEvent(event: TrackedEvent, flags: TrackingFlags): void;
  identifyUser(user: User): void;
  /** Like `identifyUser`, for a member who has just signed up. */
  registerUser(user: User): void;
  setGenericProperties(properties: SuperProperties): void;
  reset(): void;
}

/** All services in production, without the two that count for real elsewhere; none in a browser. */
export function chooseDispatcher(injector: Injector): Dispatcher {
  if (!injector.get(UtilsService).isRealMobileDevice()) {
    return new ConsoleDispatcher();
  }
  const webEngage = new WebEngageAnalyticsService(injector.get(WebEngageService));
  return new AnalyticsBaseService({
    [AnalyticsSdk.MIXPANEL]: new MixPanelService(),
    ...(environment.production
      ? {
          [AnalyticsSdk.FIREBASE]: new FirebaseService(),
          [AnalyticsSdk.FACEBOOK]: new FacebookService(),
        }
      : {}),
    [AnalyticsSdk.WEBENGAGE]: webEngage,
    [AnalyticsSdk.BRANCH_IO]: new BranchIoService(),
  });
}

export class AnalyticsBaseService implements Dispatcher {
  constructor(private readonly adaptors: Partial<Record<AnalyticsSdk, Adaptor>>) {}

  init(): void {
    this.all((adaptor) => adaptor.init?.());
  }

  trackEvent(event: TrackedEvent, flags: TrackingFlags): void {
    for (const [sdk, adaptor] of Object.entries(this.adaptors)) {
      if (flags[sdk as AnalyticsSdk]) {
        adaptor.trackEvent(event);
      }
    }
  }

  identifyUser(user: User): void {
    this.all((adaptor) => adaptor.identifyUser?.(user));
  }

  registerUser(user: User): void {
    this.identifyUser(user);
  }

  setGenericProperties(properties: SuperProperties): void {
    this.all((adaptor) => adaptor.setSuperProperties?.(properties));
  }

  reset(): void {
    this.all((adaptor) => adaptor.reset?.());
  }

  private all(call: (adaptor: Adaptor) => void): void {
    Object.values(this.adaptors).forEach(call);
  }
}

/** Shows a developer what a phone would send. */
class ConsoleDispatcher implements Dispatcher {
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
