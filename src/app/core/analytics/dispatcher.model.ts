import type { User } from '../session/session.model';
import type {
  AnalyticsSdk,
  EventProperties,
  SuperProperties,
  TrackingFlags,
} from './tracking.model';

export interface TrackedEvent {
  name: string;
  /** null for an event that says nothing but its name. */
  properties: EventProperties | null;
  /** When it happened, which can be before the services had loaded. */
  sentAt: number;
}

/** One outside service; it leaves out what it has no use for. What a call returns is waited for only to log a failure. */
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
