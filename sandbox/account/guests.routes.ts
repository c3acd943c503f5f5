import type { Guest, NewGuest } from '../../src/app/reservations/guests/guest.model';
import { prebookingById } from '../desk-booking/prebookings';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';
import { memory } from '../http/memory';

const MOST_GUESTS = 20;

const books = memory(
  () =>
    new Map<string, Guest[]>([
      [
        'asha.rao',
        [
          {
            _id: 'guest-rohan',
            name: 'Rohan Bose',
            email: 'rohan.bose@example.com',
            phone: '9845030001',
          },
          {
            _id: 'guest-tara',
            name: 'Tara Pinto',
            email: 'tara.pinto@example.com',
            phone: '9845030002',
          },
        ],
      ],
    ]),
);

export const guests = area();

guests.get('/guests/app/v2/', (c) => {
  const member = memberOf(c);
  const id = c.req.query('deskPrebookingId');
  const account = id ? prebookingById(id, member).account : member.defaultAccount;
  const isKnown = (guest: Guest): boolean => guest.phone !== member.user.phone;
  return ok(c, {
    guests: (books.current.get(member.user._id) ?? []).map((guest) => ({
      ...guest,
      ...(id && {
        eligibility: {
          isEligible: isKnown(guest),
          ...(!isKnown(guest) && { reason: 'This is you' }),
        },
      }),
    })),
    guestReservation: {
      enabled: true,
      allowedGuestTypes: account === 'CORPORATE' ? ['CORPORATE_GUEST'] : ['USER_GUEST'],
      maxGuestCount: MOST_GUESTS,
      maxGuestSelectionCount: 4,
    },
  });
});

guests.post('/guests/app/v2/', async (c) => {
  const id = memberOf(c).user._id;
  const wanted = await c.req.json<NewGuest>();
  const saved = books.current.get(id) ?? [];
  if (saved.some(({ phone }) => phone === wanted.phone)) {
    throw new Refusal('A guest with this number is already saved', 'GUEST_ALREADY_EXISTS');
  }
  if (saved.length >= MOST_GUESTS) throw new Refusal(`You can save ${MOST_GUESTS} guests at most`);
  const guest = { _id: `guest-${wanted.phone}`, ...wanted };
  books.current.set(id, [...saved, guest]);
  return ok(c, { guest });
});

guests.delete('/guests/app/v2/:id', (c) => {
  const id = memberOf(c).user._id;
  const saved = books.current.get(id) ?? [];
  books.current.set(
    id,
    saved.filter((guest) => guest._id !== c.req.param('id')),
  );
  return ok(c);
});
