import type { ParsedUrl } from '../../core/common/common.service';
import { DeepLinkRules } from './deep-link-rules';
import type { NavigationData } from '../../core/location/navigation-data.model';

type Values = Record<string, string | undefined>;

const PLACEHOLDER = /%\{(\w+)\}/g;

/** Returns the page that an opened link leads to. An unknown link leads to Home. */
export function constructDeeplinkingUrl({ url: path, queryParams }: ParsedUrl): NavigationData {
  for (const rule of DeepLinkRules) {
    const match = rule.reqUrlPattern.exec(path);
    if (match) {
      const values: Values = { ...match.groups, ...queryParams };
      return {
        url: interpolateParams(rule.redirectUrl, values),
        queryParams: getFinalQueryParams(rule.queryParams, values),
        ...(values['citySlug'] ? { city: values['citySlug'] } : {}),
      };
    }
  }
  return { url: '/tabs/feed', queryParams: {} };
}

export function interpolateParams(template: string, values: Values): string {
  return template.replace(PLACEHOLDER, (_, name: string) => values[name] ?? '');
}

/**
 * Returns the query parameters of the rule. If the link has a parameter of the same name, the link's value is used.
 * A `selectedDate` in milliseconds becomes ISO text.
 */
export function getFinalQueryParams(
  template: Record<string, string> = {},
  values: Values,
): Record<string, string> {
  const params = Object.fromEntries(
    Object.entries(template).map(([name, value]) => [
      name,
      values[name] || interpolateParams(value, values),
    ]),
  );
  const { selectedDate } = params;
  if (selectedDate) {
    params['selectedDate'] = asIsoDate(selectedDate);
  }
  return params;
}

function asIsoDate(text: string): string {
  const date = new Date(/^-?\d+$/.test(text) ? Number(text) : NaN);
  return Number.isNaN(date.getTime()) ? text : date.toISOString();
}

/** Returns false for an address that cannot belong to a page of the app, such as an empty or damaged one. */
export function isPage(url: string): boolean {
  try {
    return /^\/?[^/?#]/.test(decodeURIComponent(url));
  } catch {
    return false;
  }
}

/** Turns all values into text, because pages expect texts in the query of their address. */
export function normalizeQueryParams(
  params: Record<string, unknown> | null | undefined,
): Record<string, string> {
  return Object.fromEntries(
    Object.entries(params ?? {}).map(([name, value]) => [
      name,
      typeof value === 'string' ? value : JSON.stringify(value),
    ]),
  );
}
