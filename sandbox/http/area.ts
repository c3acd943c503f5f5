import { Hono } from 'hono';

import type { Session } from '../members/sessions';

export interface SandboxEnv {
  Variables: { session: Session | undefined };
}

/** Creates the routes for one area of the app. Their paths may end with a slash. */
export function area(): Hono<SandboxEnv> {
  return new Hono<SandboxEnv>({ strict: false });
}
