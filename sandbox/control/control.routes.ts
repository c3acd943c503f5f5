import { Hono } from 'hono';

import { forgetAll } from '../http/memory';
import { crowd } from '../listings/crowd';
import { takeRoom, type TakenRoom } from '../meeting-room-booking/room-calendar';
import { memberByPhone } from '../members/members';
import { sentOneTimePassword } from '../sign-in/one-time-passwords';
import { pushCard } from './channel';
import { planAnswer, type PlannedAnswer } from './planned-answers';
import { recordedRequests } from './requests';
import { seedMember, type Seed } from './seed';

/** Lets tests and developers control the sandbox. The app never calls it. */
export const control = new Hono().basePath('/__sandbox');

control.post('/next', async (c) => {
  planAnswer(await c.req.json<PlannedAnswer>());
  return c.json({ planned: true });
});

control.post('/seed', async (c) => c.json(seedMember(await c.req.json<Seed>())));

control.get('/otp/:phone', (c) => {
  const otp = sentOneTimePassword(c.req.param('phone'));
  return otp ? c.json({ otp }) : c.json({ reason: 'No code was sent to this number' }, 404);
});

control.get('/requests', (c) => c.json(recordedRequests()));

control.post('/push-card', async (c) => {
  const { phone, card, success } = await c.req.json<{
    phone: string;
    card: unknown;
    success?: boolean;
  }>();
  const member = memberByPhone(phone);
  if (!member) return c.json({ reason: 'No member has this number' }, 404);
  pushCard(member.user._id, card, success);
  return c.json({ pushed: true });
});

control.post('/take-room', async (c) => {
  takeRoom(await c.req.json<TakenRoom>());
  return c.json({ taken: true });
});

control.post('/crowd', async (c) => {
  const { count } = await c.req.json<{ count: number }>();
  crowd.current = count;
  return c.json({ count });
});

control.post('/reset', (c) => {
  forgetAll();
  return c.json({ reset: true });
});
