import { Hono } from 'hono';

import type { Session } from '../members/sessions';

export interface SandboxEnv {
  Variables: { session: Session | undefined };
}

/** Creates the router for one area of the app. The path of a call may end with a slash. */
export function area(): Hono<SandboxEnv> {
  return new Hono<SandboxEnv>({ strict: false });
}
