import { environment } from '../../../settings/environment';

/** Returns the full address of a path, as in apiUrl`/users/app/v2/gst/${id}`. Encodes each value. */
export function apiUrl(parts: TemplateStringsArray, ...values: (string | number)[]): string {
  return environment.baseUrl + String.raw({ raw: parts }, ...values.map(encodeURIComponent));
}
