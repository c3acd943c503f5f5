/** A page that a link or message wants to open. */
export interface NavigationData {
  /** A route of the app. */
  url: string;
  queryParams?: Record<string, unknown> | null;
  /** The slug of the city to select before the page opens. */
  city?: string;
}
