import type {
  ReferralDetail,
  ReferralInvitation,
  ReferralListQuery,
  ReferralMeta,
  ReferralShareMessage,
} from '../../src/app/core/referral/referral.model';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';
import { memory } from '../http/memory';
import type { Member } from '../members/member.model';
import { memberByPhone } from '../members/members';
import { CAST } from '../members/cast';
import { origin } from '../settings';
import { addDays, dateText, today } from '../time/days';
import { page } from '../http/paging';

const REWARD = 250;
const STEPS = ['Invited', 'Signed up', 'First booking', 'First visit'];

/** Who was invited, and how many of the steps they have taken. */
const INVITED: [name: string, steps: number][] = [
  ['Rohan Bose', 4],
  ['Tara Pinto', 2],
  ['Imran Shaikh', 4],
  ['Neha Gupta', 1],
  ['Anil Kumar', 3],
  ['Priya Nair', 4],
  ['Sunil Rao', 2],
  ['Zoya Khan', 4],
  ['Ravi Teja', 1],
  ['Mira Sen', 3],
  ['Om Prakash', 4],
  ['Lata Iyer', 2],
];

/** By phone number, before its owner has an account. */
const accepted = memory(() => new Map([['9845099999', 'ASHA250']]));

export const referral = area();

export function referralCode({ user }: Member): string {
  return `${user.name.split(' ')[0]?.toUpperCase() ?? 'OVRA'}${REWARD}`;
}

export function referralShare(member: Member): ReferralShareMessage {
  const code = referralCode(member);
  const message = `Join me on Ovra with the code ${code} and save ₹200 on your first booking.`;
  const link = `${origin}/invite/${code}`;
  return {
    copyInfo: { data: { message: `${message} ${link}` } },
    shareInfo: { data: { title: 'Work with me', message, link } },
  };
}

referral.get('/referrals/app/v2', (c) =>
  ok(c, {
    referralCode: referralCode(memberOf(c)),
    referralBenefit: { message: `${REWARD} credits for each friend`, maxReferralBenefit: 5000 },
    referredUserBenefit: { message: '₹200 off the first booking', maxDiscount: 200 },
  } satisfies ReferralDetail),
);

referral.get('/referrals/app/v2/meta', (c) => {
  const member = memberOf(c);
  const credits = invitationsOf(member).reduce(
    (sum, { referrerUserRewards }) => sum + referrerUserRewards.credits,
    0,
  );
  const meta: ReferralMeta = {
    referralCode: referralCode(member),
    referrerUserRewards: { credits },
  };
  return ok(c, meta);
});

referral.get('/referrals/app/v2/referralmessage', (c) => ok(c, referralShare(memberOf(c))));

referral.post('/referrals/app/v2/list', async (c) => {
  const member = memberOf(c);
  const query = await c.req.json<ReferralListQuery>();
  const wanted = query.selectedFilters;
  const found = invitationsOf(member).filter(
    ({ status }) => !wanted.length || wanted.includes(status.type),
  );
  return ok(c, {
    filters: [
      { id: 'ONGOING', title: 'Ongoing', isSelected: wanted.includes('ONGOING') },
      { id: 'COMPLETED', title: 'Completed', isSelected: wanted.includes('COMPLETED') },
    ],
    referrals: page(found, query).items,
  });
});

referral.get('/referrals/app/v2/acceptedreferral/:phone', (c) => {
  const code = accepted.current.get(c.req.param('phone'));
  const referredBy = code && ownerOf(code);
  return ok(c, referredBy ? { referralCode: code, referredBy, source: 'LINK' } : {});
});

referral.post('/referrals/app/v2/INDIVIDUAL/submit', async (c) => {
  const { phone, referralCode: code } = await c.req.json<{ phone: string; referralCode: string }>();
  const referredBy = ownerOf(code.trim().toUpperCase());
  if (!referredBy) throw new Refusal('This referral code does not exist');
  if (memberByPhone(phone)) throw new Refusal('Only new members can use a referral code');
  accepted.current.set(phone, code.trim().toUpperCase());
  return ok(c, { referredBy, source: 'MANUAL' });
});

function ownerOf(code: string): { phone: string } | undefined {
  const owner = CAST.map(({ member }) => member()).find((member) => referralCode(member) === code);
  return owner && { phone: owner.user.phone };
}

function invitationsOf({ user }: Member): ReferralInvitation[] {
  if (user._id !== 'asha.rao') return [];
  return INVITED.map(([name, taken], i) => {
    const isDone = taken === STEPS.length;
    return {
      user: { name },
      steps: STEPS.map((label, step) => ({
        label,
        isActive: step === Math.min(taken, STEPS.length - 1),
        completedAt: step < taken ? dateText(addDays(today(), step - 6 - i * 5)) : null,
      })),
      status: isDone
        ? { type: 'COMPLETED', data: { label: 'Completed' } }
        : { type: 'ONGOING', data: { label: 'Ongoing' } },
      referrerUserRewards: { credits: isDone ? REWARD : 0 },
    };
  });
}
