import type { NavigationData } from '../location/navigation-data.model';

export interface CustomEntry {
  key: string;
  value: string;
}

/** The data of a tapped push message. iPhones send `customData`, Android phones send `custom`. */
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

/** Returns the list without empty entries. People write the messages by hand, so the value may not even be a list. */
export function listOf<T extends object>(list: T[] | undefined): T[] {
  return Array.isArray(list) ? list.filter(Boolean) : [];
}

/** Returns the page that a push message should open, or undefined if the message is not valid. */
export function readNavigationData(entry: CustomEntry): NavigationData | undefined {
  try {
    const data = JSON.parse(entry.value) as Partial<NavigationData> | null;
    return typeof data?.url === 'string' ? { ...data, url: data.url } : undefined;
  } catch {
    return undefined;
  }
}

/** Returns the link of the action, or undefined if it cannot be read. Android encodes it and adds a prefix. */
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

/** Reads the parameters of a query. Values that are valid JSON are parsed, all others stay texts. */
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
