import type { NavigationData } from '../location/navigation-data.model';

export interface CustomEntry {
  key: string;
  value: string;
}

/** What the phone hands over when a push message is tapped; the list's name depends on the platform. */
export interface PushPayload {
  customData?: CustomEntry[];
  custom?: CustomEntry[];
}

export interface InAppAction {
  actionEId: string;
  actionLink: string;
  sdkId: number;
}

export interface InAppMessage {
  actions?: InAppAction[];
}

/** The platform that drew an in-app message. */
export const WebEngageSdkId = { ANDROID: 2, IOS: 3 } as const;

const OPEN_IN_BROWSER_LINK_PREFIX = 'w://p/open_url_in_browser/';

/** Messages are written by hand, and any of their lists may be none. */
export function listOf<T extends object>(list: T[] | undefined): T[] {
  return Array.isArray(list) ? list.filter(Boolean) : [];
}

/** The page that a push message names; undefined when it names none that can be read. */
export function readNavigationData(entry: CustomEntry): NavigationData | undefined {
  try {
    const data = JSON.parse(entry.value) as Partial<NavigationData> | null;
    return typeof data?.url === 'string' ? { ...data, url: data.url } : undefined;
  } catch {
    return undefined;
  }
}

/** Android wraps the real link; one that cannot be unwrapped leads nowhere. */
export function linkOf({ actionLink, sdkId }: InAppAction): string | undefined {
  if (sdkId !== WebEngageSdkId.ANDROID) {
    return actionLink;
  }
  try {
    return decodeURIComponent(actionLink).split(OPEN_IN_BROWSER_LINK_PREFIX)[1];
  } catch {
    return undefined;
  }
}

/** Values that are JSON become what they stand for. */
export function readQuery(query: string): Record<string, unknown> {
  return Object.fromEntries(
    [...new URLSearchParams(query)].map(([name, value]) => [name, parsed(value)]),
  );
}

function parsed(value: string): unknown {
  try {
    return JSON.parse(value);
  } catch {
    return value;
  }
}
