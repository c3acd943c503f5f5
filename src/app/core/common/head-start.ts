export type Place = Pick<GeolocationCoordinates, 'latitude' | 'longitude'> | null;

/** What the script of the head start leaves for the app, which is another one: they share no module. */
interface HeadStart {
  /** All questions have left. */
  isGiven?: Promise<void>;
  answers: Map<string, Promise<unknown>>;
  place?: Promise<Place>;
}

const shared = globalThis as { ovraHeadStart?: HeadStart };

export const headStart: HeadStart = (shared.ovraHeadStart ??= { answers: new Map() });
