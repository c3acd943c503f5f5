import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { keepMember, memberByPhone, newMember } from '../members/members';
import { beginSession, describeSession, endSession } from '../members/sessions';
import { sendOneTimePassword, useOneTimePassword } from './one-time-passwords';

interface SignUp {
  profileType: string;
  profileData: { name: string; email: string; phone: number; imageURL?: string | null };
}

export const signIn = area();

signIn.get('/auth/app/v2/', (c) => {
  const session = c.get('session');
  return ok(c, session && describeSession(session));
});

signIn.post('/auth/app/v2/anonymous', (c) => ok(c, beginSession()));

signIn.get('/auth/app/v2/logout', (c) => {
  const session = c.get('session');
  if (session) endSession(session);
  return ok(c);
});

signIn.post('/signup/otp', async (c) => {
  const { phone } = await c.req.json<{ phone: string | number }>();
  if (!/^\d{10}$/.test(String(phone))) throw new Refusal('Please enter a valid phone number');
  sendOneTimePassword(phone);
  return ok(c);
});

signIn.put('/signup/otp/verify', async (c) => {
  const { phone, otp } = await c.req.json<{ phone: string; otp: number }>();
  if (!useOneTimePassword(phone, otp)) throw new Refusal('Invalid OTP. Please try again');
  const member = memberByPhone(phone);
  return ok(c, member ? { isNew: false, ...beginSession(member) } : { isNew: true });
});

signIn.post('/signup/signup', async (c) => {
  const { profileData } = await c.req.json<SignUp>();
  if (memberByPhone(profileData.phone)) {
    throw new Refusal('An account with this phone number already exists');
  }
  const member = newMember(profileData);
  if (profileData.imageURL) member.user.image = { url: profileData.imageURL };
  return ok(c, beginSession(keepMember(member)));
});
