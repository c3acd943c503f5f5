import { environment } from '../../../settings/environment';

export function apiHeaders(token: string | null): Record<string, string> {
  return {
    Accept: `application/vnd.ovra.v${environment.version}+json`,
    ...(token ? { Authorization: `Bearer ${token}` } : {}),
  };
}
