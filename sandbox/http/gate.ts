import type { Context, MiddlewareHandler } from 'hono';

import { sessionOf } from '../members/sessions';
import type { Member } from '../members/member.model';
import { Refusal } from './answer';
import type { SandboxEnv } from './area';

/** Paths that need no session, not even that of a guest. */
const OPEN_PATHS = [
  /^\/auth\/app\/v2\/anonymous\/?$/,
  /^\/signup\/(otp|signup)(\/|$)/,
  /^\/referrals\/app\/v2\/(acceptedreferral\/|INDIVIDUAL\/submit)/,
  /^\/startup\//,
];

const VERSIONED_ACCEPT = /^application\/vnd\.ovra\.v\d+(\.\d+)*\+json$/;

/** Lets a call through only with the headers that the real server needs. */
export const checkHeaders: MiddlewareHandler<SandboxEnv> = async (c, next) => {
  if (!VERSIONED_ACCEPT.test(c.req.header('accept') ?? '')) {
    throw new Refusal('The accept header names no API version', 'API_VERSION_MISSING', 406);
  }
  const token = c.req.header('authorization')?.replace(/^Bearer /, '');
  const session = sessionOf(token);
  c.set('session', session);
  if (!session && !OPEN_PATHS.some((path) => path.test(c.req.path))) {
    throw new Refusal('Your session has expired', 'UNAUTHORIZED', 401);
  }
  await next();
};

/** Returns the signed-in member. Refuses guests with 403, for which the app usually opens the sign-in. */
export function memberOf(c: Context<SandboxEnv>): Member {
  const member = visitorOf(c);
  if (!member) throw new Refusal('Please sign in to continue', 'FORBIDDEN', 403);
  return member;
}

/** Returns the signed-in member, or undefined for a guest. */
export function visitorOf(c: Context<SandboxEnv>): Member | undefined {
  return c.get('session')?.member;
}
