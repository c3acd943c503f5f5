import { apiUrl } from '../api/api-url';

/** The script `head-start.ts` sends this call before the app has loaded. */
export const sessionCheckUrl = apiUrl`/auth/app/v2/`;
