/** The build environments for which the app has special rules. */
export const AppEnvironment = { DEV: 'dev', PROD: 'prod' } as const;
export type AppEnvironment = (typeof AppEnvironment)[keyof typeof AppEnvironment];
