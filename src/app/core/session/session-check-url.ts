import { apiUrl } from '../api/api-url';

/** The first question of every start. */
export const sessionCheckUrl = apiUrl`/auth/app/v2/`;
