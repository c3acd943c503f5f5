import type { ProductType } from '../../src/app/core/constants/product-type';
import type {
  NotificationPreferences,
  ProfileFields,
  SocialHandles,
} from '../../src/app/core/profile/user-profile.model';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';
import { memberByPhone } from '../members/members';
import { keepUpload } from '../pictures/uploads';
import { sendOneTimePassword, useOneTimePassword } from '../sign-in/one-time-passwords';
import { gst } from './gst.routes';
import { guests } from './guests.routes';
import { changeEmail, profileOf, profileRecord } from './profiles';

const MOST_BYTES = 2 * 1024 * 1024;

export const account = area();

account.route('/', gst);
account.route('/', guests);

account.get('/users/app/v2/me-profile', (c) => ok(c, { user: profileRecord(memberOf(c)) }));

account.post('/signup/updateprofile', async (c) => {
  const member = memberOf(c);
  const { data } = await c.req.json<{ data: ProfileFields }>();
  profileOf(member).fields = data;
  member.user.name = data.name;
  return ok(c);
});

account.post('/users/app/v2/profile-image', async (c) => {
  const member = memberOf(c);
  const { file } = await c.req.parseBody();
  if (!(file instanceof File) || file.size > MOST_BYTES) {
    throw new Refusal('Please choose a picture of at most 2 MB');
  }
  member.user.image = { url: keepUpload(file) };
  return ok(c, { user: { image: member.user.image } });
});

account.put('/users/app/v2/phone', async (c) => {
  memberOf(c);
  const { phone } = await c.req.json<{ phone: string }>();
  if (memberByPhone(phone)) throw new Refusal('This number already belongs to an account');
  sendOneTimePassword(phone);
  return ok(c, { hashedOtp: `hashed-${phone}` });
});

account.put('/users/app/v2/phone/verify', async (c) => {
  const member = memberOf(c);
  const { phone, otp, hashedOtp } = await c.req.json<{
    phone: string;
    otp: number;
    hashedOtp: string;
  }>();
  if (hashedOtp !== `hashed-${phone}` || !useOneTimePassword(phone, otp)) {
    throw new Refusal('Invalid OTP. Please try again');
  }
  member.user.phone = phone;
  return ok(c);
});

account.get('/users/getnotification/:id', (c) =>
  ok(c, undefined, { notification: profileOf(memberOf(c)).notifications }),
);

account.post('/users/savenotification/:id', async (c) => {
  profileOf(memberOf(c)).notifications = await c.req.json<NotificationPreferences>();
  return ok(c);
});

account.post('/users/savesocialprofiles/:id', async (c) => {
  profileOf(memberOf(c)).social = await c.req.json<SocialHandles>();
  return ok(c);
});

account.get('/users/app/v2/default-account', (c) => {
  const { defaultAccount, activeAccounts, isIndividualWalletActivated } = memberOf(c);
  return ok(c, { defaultAccount, activeAccounts, isIndividualWalletActivated });
});

account.post('/users/app/v2/default-account', async (c) => {
  const member = memberOf(c);
  const { defaultAccount } = await c.req.json<{ defaultAccount: ProductType }>();
  if (!member.activeAccounts.includes(defaultAccount)) {
    // Everybody can have a personal account. A team account needs an activation code.
    if (defaultAccount !== 'INDIVIDUAL') throw new Refusal('You do not have this account');
    member.activeAccounts.push(defaultAccount);
  }
  member.defaultAccount = defaultAccount;
  return ok(c);
});

account.get('/users/app/v2/email', (c) => ok(c, { emails: profileOf(memberOf(c)).emails }));

account.put('/users/app/v2/email/', async (c) => {
  changeEmail(memberOf(c), (await c.req.json<{ email: string }>()).email);
  return ok(c);
});

account.put('/users/app/v2/email/resend', (c) => {
  const { emails } = profileOf(memberOf(c));
  const pending = emails.find(({ status }) => status === 'PENDING');
  if (!pending) throw new Refusal('This address is already verified', 'EMAIL_ALREADY_VERIFIED');
  return ok(c, {
    receiverAddress: pending.value,
    senderAddress: 'hello@ovra.example',
    expiryDuration: '24 hours',
  });
});
