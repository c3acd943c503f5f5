import { bookingsOf, isAhead } from '../bookings/bookings';
import { SPACES } from '../catalogue/spaces';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';
import { companies, companyOf } from '../team/companies';

export const team = area();

team.get('/corporate/users/app/v2', (c) => {
  const member = memberOf(c);
  const company = companyOf(member.user._id);
  if (!company) throw new Refusal('You have no team account', 'USER_NOT_FOUND');
  const { _id, name } = company;
  return ok(c, {
    corporateUser: {
      role: 'MEMBER',
      corporate: { _id, name },
      group: {
        productsAllowed: ['INDIVIDUAL', 'MEETING_ROOM'],
        daysAllowed: ['1', '2', '3', '4', '5'],
        ...(member.user._id === 'dev.khanna' && { creditsPerVisit: 700 }),
      },
    },
  });
});

/** The activation code is case-sensitive. */
team.put('/corporate/users/app/v2/activatewithcode/:code', (c) => {
  const member = memberOf(c);
  const company = companies.current.find(
    ({ activationCode }) => activationCode === c.req.param('code'),
  );
  if (!company) throw new Refusal('This activation code is not valid');
  if (companyOf(member.user._id)) throw new Refusal('You already have a team account');
  company.memberIds.push(member.user._id);
  member.activeAccounts = ['INDIVIDUAL', 'CORPORATE'];
  member.defaultAccount = 'CORPORATE';
  const { _id, name } = company;
  return ok(c, { corporate: { _id, name } });
});

team.post('/corporate/users/app/v2/resend-invite/', async (c) => {
  memberOf(c);
  const { corporateUser } = await c.req.json<{ corporateUser: { email: string } }>();
  const found = companies.current.find(({ colleagues }) =>
    colleagues.some(({ email }) => email === corporateUser.email),
  );
  if (corporateUser.email === 'dev.khanna@fernwood.example') {
    throw new Refusal('This account is already active', 'USER_ALREADY_ACTIVATED');
  }
  if (!found) throw new Refusal('Nobody is known by this address', 'USER_NOT_FOUND');
  console.log(`Activation code for ${corporateUser.email}: ${found.activationCode}`);
  return ok(c);
});

team.put('/corporate/users/app/v2/deactivate/:companyId', (c) => {
  const member = memberOf(c);
  const id = member.user._id;
  const company = companyOf(id);
  if (company?._id !== c.req.param('companyId')) {
    throw new Refusal('You are not part of this team', 'USER_NOT_FOUND');
  }
  const isBusy = bookingsOf(id).some(
    (booking) => booking.account === 'CORPORATE' && isAhead(booking),
  );
  if (isBusy) throw new Refusal('Cancel your bookings first', 'USER_WITH_ONGOING_RESERVATIONS');
  company.memberIds = company.memberIds.filter((other) => other !== id);
  member.activeAccounts = ['INDIVIDUAL'];
  member.defaultAccount = 'INDIVIDUAL';
  return ok(c);
});

team.post('/corporate/app/v2/createlead', (c) => ok(c));

team.get('/corporate/app/v2/reservation-leaderboard', (c) => {
  const { user } = memberOf(c);
  const company = companyOf(user._id);
  if (!company) throw new Refusal('You have no team account');
  const { _id, name, colleagues } = company;
  const people = [
    ...colleagues
      .slice(0, 9)
      .map((colleague, i) => ({ ...colleague, type: 'COLLEAGUE', count: 14 - i })),
    {
      name: user.name,
      type: 'SELF',
      count: bookingsOf(user._id).filter(({ account }) => account === 'CORPORATE').length,
    },
  ].toSorted((a, b) => b.count - a.count);
  return ok(c, {
    corporate: { _id, name },
    timeDuration: 30,
    corporateUsers: people.map(({ name: person, type, count }, i) => {
      const { name: workspace, buildingName } = SPACES[i % 5]!;
      return {
        rank: i + 1,
        type,
        name: person,
        user: {},
        reservationData: {
          count,
          ...(count && { mostReservedWorkspace: { name: workspace, buildingName } }),
        },
      };
    }),
  });
});
