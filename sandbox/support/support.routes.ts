import type {
  SupportBooking,
  SupportPayment,
  SupportTicket,
} from '../../src/app/support/support.model';
import { bookingById, bookingsOf, isAhead } from '../bookings/bookings';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';
import { memory } from '../http/memory';
import { page, type PageRequest } from '../http/paging';
import { entriesOf } from '../wallet/ledger';
import type { LedgerEntry } from '../wallet/ledger-entry.model';
import { FAQS } from './faqs';
import { CATEGORIES, type Issue, issueRecord, ISSUES, SUBCATEGORIES } from './issues';
import { attachedBooking, supportBooking } from './support-booking';

interface Ticket {
  number: number;
  memberId: string;
  issue: Issue;
  description: string;
  status: 'Open' | 'Closed';
  raisedOn: string;
  attachment?: { entity: string; selectedEntityId: string };
}

const SUPPORT = '/support/app/v2';

const tickets = memory((): Ticket[] => [
  {
    number: 5001,
    memberId: 'asha.rao',
    issue: ISSUES.find(({ title }) => title === 'I was charged twice')!,
    description: 'The payment of last week shows up two times on my card.',
    status: 'Closed',
    raisedOn: new Date(Date.now() - 9 * 86_400_000).toISOString(),
  },
]);

export const support = area();

support.get(`${SUPPORT}/categories`, (c) => ok(c, { categories: CATEGORIES }));

support.get(`${SUPPORT}/categories/:id/subcategories`, (c) =>
  ok(c, { subcategories: SUBCATEGORIES[c.req.param('id')] ?? [] }),
);

support.get(`${SUPPORT}/categories/:category/subcategories/:subcategory/issues`, (c) => {
  const { category, subcategory } = c.req.param();
  const found = ISSUES.filter(
    (issue) => issue.category.id === category && issue.subcategory === subcategory,
  );
  return ok(c, { issues: found.map(issueRecord) });
});

support.get(`${SUPPORT}/issues/:id`, (c) => ok(c, issueRecord(findIssue(c.req.param('id')))));

support.get(`${SUPPORT}/issues/:id/qna`, (c) => {
  const { answer } = findIssue(c.req.param('id'));
  const text = { type: 'TEXT', data: { text: answer } };
  return ok(c, { content: answer ? [{ type: 'PARAGRAPH', data: { children: [text] } }] : [] });
});

support.post(`${SUPPORT}/bookings/list`, async (c) => {
  const { user } = memberOf(c);
  const request = await c.req.json<PageRequest & { products: string[]; subcategory: string }>();
  const found = bookingsOf(user._id).filter(
    (booking) =>
      request.products.includes(booking.product) &&
      isAhead(booking) === (request.subcategory === 'ONGOING'),
  );
  const { items, paginationParam } = page(found, request);
  return ok(c, { bookings: items.map(supportBooking), paginationParam });
});

support.post(`${SUPPORT}/payments/list`, async (c) => {
  const { items, paginationParam } = page(
    paymentsOf(memberOf(c).user._id),
    await c.req.json<PageRequest>(),
  );
  return ok(c, { payments: items.map(paymentRecord), paginationParam });
});

support.get(`${SUPPORT}/payments/:id`, (c) => {
  const entry = paymentsOf(memberOf(c).user._id).find(({ _id }) => _id === c.req.param('id'));
  if (!entry) throw new Refusal('This payment does not exist');
  return ok(c, paymentRecord(entry));
});

support.post(`${SUPPORT}/tickets/list`, async (c) => {
  const { user } = memberOf(c);
  const found = tickets.current.filter(
    ({ memberId, status }) => memberId === user._id && status === c.req.query('status'),
  );
  const { items, paginationParam } = page(found.toReversed(), await c.req.json<PageRequest>());
  return ok(c, {
    tickets: items.map(ticketRecord),
    paginationParam: { next: paginationParam.next },
  });
});

support.get(`${SUPPORT}/tickets/:number`, (c) => {
  const { user } = memberOf(c);
  const ticket = tickets.current.find(
    ({ number, memberId }) => String(number) === c.req.param('number') && memberId === user._id,
  );
  if (!ticket) throw new Refusal('This ticket does not exist');
  return ok(c, ticketRecord(ticket));
});

support.post(`${SUPPORT}/tickets`, async (c) => {
  const { user } = memberOf(c);
  const request = await c.req.json<
    Pick<Ticket, 'description' | 'attachment'> & { issueId: string }
  >();
  const ticket: Ticket = {
    number: 5001 + tickets.current.length,
    memberId: user._id,
    issue: findIssue(request.issueId),
    description: request.description,
    status: 'Open',
    raisedOn: new Date().toISOString(),
    ...(request.attachment && { attachment: request.attachment }),
  };
  tickets.current.push(ticket);
  return ok(c, ticketRecord(ticket));
});

/** The two FAQ pages of the app expect these replies without `success` and `data`. */
support.get('/services/faqcategories/:memberId', (c) =>
  c.json(
    Object.fromEntries(
      Object.entries(FAQS).map(([key, { title, description }]) => [key, { title, description }]),
    ),
  ),
);

support.post('/services/faqdetails/:memberId', async (c) => {
  const { category } = await c.req.json<{ category: string }>();
  return c.json(
    (FAQS[category]?.questions ?? []).map(([question, content]) => ({
      question,
      answer: [{ content }],
    })),
  );
});

function findIssue(id: string): Issue {
  const issue = ISSUES.find(({ _id }) => _id === id);
  if (!issue) throw new Refusal('This question does not exist');
  return issue;
}

function paymentsOf(memberId: string): LedgerEntry[] {
  return entriesOf(memberId).filter(({ type }) => type === 'RECHARGE' || type === 'SUBSCRIPTION');
}

function paymentRecord({ _id, type, credits, at, detail }: LedgerEntry): SupportPayment {
  const { payment } = detail as { payment: { amount: number; plan?: { name: string } } };
  return {
    _id,
    paymentVersion: 'V2',
    type: type === 'RECHARGE' ? 'CREDIT_RECHARGE' : type,
    ...(payment.plan && { plan: payment.plan.name }),
    amount: payment.amount / 100,
    timestamp: at,
    ...(type === 'RECHARGE' && { credits, displayId: _id.toUpperCase() }),
  };
}

function ticketRecord({ number, issue, attachment, memberId, ...ticket }: Ticket): SupportTicket {
  return {
    ...ticket,
    externalTicketId: String(number),
    ticketNumber: number,
    issue: issueRecord(issue),
    ...(attachment && {
      attachment: { entity: attachment.entity, data: attached(attachment, memberId) },
    }),
  };
}

function attached(
  { entity, selectedEntityId }: NonNullable<Ticket['attachment']>,
  memberId: string,
): Partial<SupportBooking> | SupportPayment | undefined {
  if (entity === 'BOOKING') {
    const booking = bookingById(selectedEntityId);
    return booking && attachedBooking(booking);
  }
  const entry = paymentsOf(memberId).find(({ _id }) => _id === selectedEntityId);
  return entry && paymentRecord(entry);
}
