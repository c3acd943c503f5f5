export type Place = Pick<GeolocationCoordinates, 'latitude' | 'longitude'> | null;

/** What `shell/start/head-start.ts` leaves for the app. The two are separate bundles, so they cannot share a module. */
interface HeadStart {
  /** Resolves when the script has sent its first calls to the server, or if it has none to send. */
  callsSent?: Promise<void>;
  answers: Map<string, Promise<unknown>>;
  place?: Promise<Place>;
}

const shared = globalThis as { ovraHeadStart?: HeadStart };

export const headStart: HeadStart = (shared.ovraHeadStart ??= { answers: new Map() });
