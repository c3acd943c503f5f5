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
import type { Member } from '../members/member.model';
import { memberByPhone } from '../members/members';
import { origin } from '../settings';
import { addDays, dateText, today } from '../time/days';
import { page } from '../http/paging';
import {
  acceptInvitation,
  friendsOf,
  invitationOf,
  ownerOf,
  referralCode,
  REWARD,
} from './invitations';

const STEPS = ['Invited', 'Signed up', 'First booking', 'First visit'];

/** The friends that Asha has invited, and how many of the `STEPS` they have done. */
const INVITED = [
  { name: 'Rohan Bose', taken: 4 },
  { name: 'Tara Pinto', taken: 2 },
  { name: 'Imran Shaikh', taken: 4 },
  { name: 'Neha Gupta', taken: 1 },
  { name: 'Anil Kumar', taken: 3 },
  { name: 'Priya Nair', taken: 4 },
  { name: 'Sunil Rao', taken: 2 },
  { name: 'Zoya Khan', taken: 4 },
  { name: 'Ravi Teja', taken: 1 },
  { name: 'Mira Sen', taken: 3 },
  { name: 'Om Prakash', taken: 4 },
  { name: 'Lata Iyer', taken: 2 },
];

export const referral = area();

export function referralShare(member: Member): ReferralShareMessage {
  const code = referralCode(member);
  const message = `Join me on Ovra with the code ${code} and save ₹200 on your first booking.`;
  const link = `${origin}/invite/${code}`;
  return {
    copyInfo: { data: { message: `${message} ${link}` } },
    shareInfo: { data: { title: 'Work with me', message, link } },
  };
}

referral.get('/referrals/app/v2', (c) => {
  const member = memberOf(c);
  const hasTeam = member.activeAccounts.includes('CORPORATE');
  return ok(c, {
    referralCode: referralCode(member),
    referralBenefit: { message: `${REWARD} credits for each friend`, maxReferralBenefit: 5000 },
    ...(!hasTeam && {
      referredUserBenefit: { message: '₹200 off the first booking', maxDiscount: 200 },
    }),
  } satisfies ReferralDetail);
});

referral.get('/referrals/app/v2/meta', (c) => {
  const member = memberOf(c);
  const credits = invitationsOf(member).reduce(
    (sum, { referrerUserRewards }) => sum + (referrerUserRewards?.credits ?? 0),
    0,
  );
  const meta: ReferralMeta = {
    referralCode: referralCode(member),
    referrerUserRewards: credits ? { credits } : {},
  };
  return ok(c, meta);
});

referral.get('/referrals/app/v2/referralmessage', (c) => ok(c, referralShare(memberOf(c))));

referral.post('/referrals/app/v2/list', async (c) => {
  const member = memberOf(c);
  const query = await c.req.json<ReferralListQuery>();
  const wanted = query.selectedFilters;
  const all = invitationsOf(member);
  if (!all.length) return ok(c, { referrals: [] });
  const found = all.filter(
    ({ status }) => !wanted.length || wanted.some((type) => type === status?.type),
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
  const code = invitationOf(c.req.param('phone'));
  const owner = code && ownerOf(code);
  return ok(
    c,
    owner ? { referralCode: code, referredBy: { phone: owner.user.phone }, source: 'LINK' } : {},
  );
});

referral.post('/referrals/app/v2/INDIVIDUAL/submit', async (c) => {
  const { phone, referralCode: code } = await c.req.json<{ phone: string; referralCode: string }>();
  const owner = ownerOf(code.trim().toUpperCase());
  if (!owner) throw new Refusal('This referral code does not exist');
  if (memberByPhone(phone)) throw new Refusal('Only new members can use a referral code');
  acceptInvitation(phone, code.trim().toUpperCase());
  return ok(c, { referredBy: { phone: owner.user.phone }, source: 'MANUAL' });
});

function invitationsOf(member: Member): ReferralInvitation[] {
  const earlier = member.user._id === 'asha.rao' ? INVITED : [];
  return [...friendsOf(member), ...earlier].map(({ name, taken }, i) => {
    const isDone = taken === STEPS.length;
    return {
      // The server does not know the name of a friend who has not signed up yet.
      user: taken > 1 ? { name } : {},
      steps: STEPS.map((label, step) => ({
        label,
        isActive: step === Math.min(taken, STEPS.length - 1),
        ...(step < taken && {
          completedAt: Date.parse(dateText(addDays(today(), step - 6 - i * 5))),
        }),
      })),
      status: isDone
        ? { type: 'COMPLETED', data: { label: 'Completed' } }
        : { type: 'ONGOING', data: { label: 'Ongoing' } },
      referrerUserRewards: { credits: isDone ? REWARD : 0 },
    };
  });
}
