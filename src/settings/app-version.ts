/** Names the API version in every request, so it changes only together with the server's. */
export const APP_VERSION = '2.80.2';
