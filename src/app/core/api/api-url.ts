import { environment } from '../../../settings/environment';

/** apiUrl`/users/app/v2/gst/${id}`: the full address, each value encoded as one component of it. */
export function apiUrl(parts: TemplateStringsArray, ...values: (string | number)[]): string {
  return environment.baseUrl + String.raw({ raw: parts }, ...values.map(encodeURIComponent));
}
