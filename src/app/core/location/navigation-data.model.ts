/** A page to open, asked for from outside the app. */
export interface NavigationData {
  /** A route. */
  url: string;
  queryParams?: Record<string, unknown> | null;
  /** The slug of a city to select first. */
  city?: string;
}
