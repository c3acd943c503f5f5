/** The names of build environments that the app treats in their own way. */
export const AppEnvironment = { DEV: 'dev', PROD: 'prod' } as const;
export type AppEnvironment = (typeof AppEnvironment)[keyof typeof AppEnvironment];
