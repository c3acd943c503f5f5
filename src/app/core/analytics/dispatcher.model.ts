import type { User } from '../session/session.model';
import type {
  AnalyticsSdk,
  EventProperties,
  SuperProperties,
  TrackingFlags,
} from './tracking.model';

export interface TrackedEvent {
  name: string;
  /** null for an event that has no properties. */
  properties: EventProperties | null;
  /** When the event happened, in milliseconds. The services may receive it later, after they have loaded. */
  sentAt: number;
}

/** One analytics service, with the methods that it supports. If a method fails, this is only logged. */
export interface Adaptor {
  init?(): unknown;
  trackEvent(event: TrackedEvent): unknown;
  identifyUser?(user: User): unknown;
  setSuperProperties?(properties: SuperProperties): unknown;
  reset?(): unknown;
}

export type Adaptors = Partial<Record<AnalyticsSdk, Adaptor>>;

export interface Dispatcher {
  init(): void;
  trackEvent(event: TrackedEvent, flags: TrackingFlags): void;
  identifyUser(user: User): void;
  /** Like `identifyUser`, for a member who has just signed up. */
  registerUser(user: User): void;
  setGenericProperties(properties: SuperProperties): void;
  reset(): void;
}
