import { Hono } from 'hono';

import type { Session } from '../members/sessions';

export interface SandboxEnv {
  Variables: { session: Session | undefined };
}

/** The routes of one area of the app; a closing slash makes no difference. */
export function area(): Hono<SandboxEnv> {
  return new Hono<SandboxEnv>({ strict: false });
}
