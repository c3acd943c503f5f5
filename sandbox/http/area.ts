import { Hono } from 'hono';

import type { Session } from '../members/sessions';

export interface SandboxEnv {
  Variables: { session: Session | undefined };
}

/** Creates the router for one area of the app. A path with a slash at its end is another path. */
export function area(): Hono<SandboxEnv> {
  return new Hono<SandboxEnv>();
}
