import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';

const SOLUTIONS = [
  {
    productKey: 'MANAGED_OFFICE',
    title: 'An office of your own',
    description: 'Furnished and looked after',
  },
  { productKey: 'DEDICATED_DESK', title: 'Fixed desks', description: 'The same seat every day' },
  { productKey: 'TEAM_PASS', title: 'Team pass', description: 'All workspaces, one bill' },
  {
    productKey: 'VIRTUAL_OFFICE',
    title: 'A business address',
    description: 'For post and registration',
  },
];

/** Answers requests for office products and meeting rooms. The sandbox does not keep the requests. */
export const leads = area();

leads.get('/lead/app/v2/:citySlug', (c) => ok(c, { items: SOLUTIONS }));

leads.on('POST', ['/lead/app/v2', '/lead/app/v2/'], async (c) => {
  const { phone } = await c.req.json<{ phone: string }>();
  if (!/^\d{10}$/.test(phone)) throw new Refusal('Please enter a valid phone number');
  return ok(c);
});
