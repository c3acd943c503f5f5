import { apiUrl } from '../api/api-url';

/** The head start sends this call before the app is there. */
export const sessionCheckUrl = apiUrl`/auth/app/v2/`;
