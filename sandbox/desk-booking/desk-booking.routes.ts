import type { Context } from 'hono';

import type {
  BookingMember,
  DeskPrebookingInitiateRequest,
} from '../../src/app/reservations/desks/desk-prebooking.model';
import type { ProductType } from '../../src/app/core/constants/product-type';
import { workspaceRecord } from '../catalogue/workspace-records';
import { checkedCoupon, checkRemoval, couponsFor } from '../checkout/coupons';
import { paymentSummary } from '../checkout/payment-summary';
import { ok, Refusal } from '../http/answer';
import { area, type SandboxEnv } from '../http/area';
import { memberOf, visitorOf } from '../http/gate';
import { page } from '../http/paging';
import { pick } from '../http/pick';
import { companyOf } from '../team/companies';
import { dayOf } from '../time/days';
import { confirmDesks } from './confirm';
import { calendarOf, summaryOf } from './prebooking-records';
import {
  changePrebooking,
  deskPurchase,
  hasBooking,
  isFreeTrial,
  keepPrebooking,
  knownSpace,
  named,
  type Prebooking,
  prebookingById,
  priceOf,
  problemOf,
} from './prebookings';

const PREBOOK = '/reservations/desk/app/v2/prebook';

export const deskBooking = area();

deskBooking.post(`${PREBOOK}/`, async (c) => {
  const member = visitorOf(c);
  const { workspaceId, dates, members, selectedAccount } =
    await c.req.json<DeskPrebookingInitiateRequest>();
  const prebooking = keepPrebooking({
    space: knownSpace(workspaceId),
    member,
    dates,
    members: members.map((person) => named(person, member)),
    account: selectedAccount ?? member?.defaultAccount ?? 'INDIVIDUAL',
  });
  return summaryReply(c, prebooking);
});

deskBooking.get(`${PREBOOK}/:id/`, (c) => summaryReply(c, find(c)));

deskBooking.put(`${PREBOOK}/:id/selectedAccount`, async (c) => {
  const { selectedAccount } = await c.req.json<{ selectedAccount: ProductType }>();
  const prebooking = find(c);
  changePrebooking(prebooking, { account: selectedAccount });
  return summaryReply(c, prebooking);
});

deskBooking.put(`${PREBOOK}/:id/dates`, async (c) => {
  const { dates } = await c.req.json<{ dates: string[] }>();
  const prebooking = find(c);
  changePrebooking(prebooking, { dates });
  return summaryReply(c, prebooking);
});

deskBooking.put(`${PREBOOK}/:id/members`, async (c) => {
  const member = memberOf(c);
  const { members } = await c.req.json<{ members: BookingMember[] }>();
  const prebooking = find(c);
  changePrebooking(prebooking, { members: members.map((person) => named(person, member)) });
  return summaryReply(c, prebooking);
});

deskBooking.get(`${PREBOOK}/:id/calendar`, (c) => {
  const prebooking = find(c);
  return ok(c, {
    calendar: calendarOf(prebooking),
    deskPrebooking: { dates: prebooking.dates },
  });
});

deskBooking.post(`${PREBOOK}/:id/colleagues`, async (c) => {
  const member = memberOf(c);
  const request = await c.req.json<{ searchString: string; pageNo: number; pageLimit: number }>();
  const { reservationConfig, deskPrebooking } = summaryOf(find(c));
  const colleagues = companyOf(member.user._id)?.colleagues ?? [];
  const words = request.searchString.toLowerCase();
  const found = colleagues.filter(({ name, email }) =>
    `${name} ${email}`.toLowerCase().includes(words),
  );
  const { items, paginationParam } = page(found, request);
  const { next, count } = paginationParam;
  const isBooked = (id: string): boolean => deskPrebooking.members.some(({ _id }) => _id === id);
  return ok(c, {
    colleagues: items.map((colleague, i) => ({
      ...colleague,
      eligibility: {
        isEligible: isBooked(colleague._id) || i % 6 !== 5,
        ...(i % 6 === 5 && { reason: { code: 'CREDIT_LIMIT' } }),
      },
    })),
    totalColleagueCount: colleagues.length,
    // `next` only says that there are more, and is not the number of the next page.
    paginationParam: { next: next && count, count },
    reservationConfig: { isSelflessEnabled: reservationConfig?.isSelflessEnabled },
    guestReservation: reservationConfig?.guestReservation,
  });
});

deskBooking.post('/reservations/desk/app/v2/self-bookability', async (c) => {
  const member = memberOf(c);
  const { workspaceId, selectedDate } = await c.req.json<{
    workspaceId: string;
    selectedDate: string;
  }>();
  const isBooked = hasBooking(member, knownSpace(workspaceId), dayOf(selectedDate));
  return ok(c, { isSelfBookable: !isBooked });
});

deskBooking.get(`${PREBOOK}/:id/campaign-promo`, (c) => {
  const prebooking = find(c);
  const hasOffers = prebooking.account === 'INDIVIDUAL' && !isFreeTrial(prebooking);
  return ok(c, { coupons: hasOffers ? couponsFor(deskPurchase(prebooking)) : [] });
});

deskBooking.put(`${PREBOOK}/:id/campaign-promo`, async (c) => {
  const { code } = await c.req.json<{ code: string }>();
  const prebooking = find(c);
  prebooking.couponCode = checkedCoupon(code, deskPurchase(prebooking));
  return ok(c);
});

deskBooking.delete(`${PREBOOK}/:id/campaign-promo`, async (c) => {
  const prebooking = find(c);
  checkRemoval((await c.req.json<{ code: string }>()).code, prebooking.couponCode);
  prebooking.couponCode = undefined;
  return ok(c);
});

deskBooking.get(`${PREBOOK}/:id/paymentsummary`, (c) => {
  const prebooking = find(c);
  const { _id, account, batchId } = prebooking;
  if (batchId) throw new Refusal('This booking has been paid for already', 'USER_ACCOUNT');
  const { net } = priceOf(prebooking);
  const purchase = { _id, account, netAmount: net, isFreeTrial: isFreeTrial(prebooking) };
  return ok(c, paymentSummary({ ...purchase, entityType: 'DESK_PREBOOKING' }, memberOf(c)));
});

deskBooking.put(`${PREBOOK}/:id/confirm`, (c) => {
  const member = memberOf(c);
  const prebooking = find(c);
  const workspace = workspaceRecord(prebooking.space);
  try {
    const booked = confirmDesks(prebooking, member, 'DOVUZEVAVE');
    return ok(c, {
      batchId: prebooking.batchId,
      workspace: pick(workspace, '_id', 'slug', 'name', 'buildingName', 'spaceType'),
      reservations: booked.flatMap(({ date, seats, payment }) =>
        seats.map((seat) => ({
          _id: seat._id,
          reservationDate: date,
          member: seat.member,
          campaignPromoCode: payment.coupon?.code,
        })),
      ),
    });
  } catch (problem) {
    // The app needs the workspace to let the member begin the booking again.
    throw problem instanceof Refusal
      ? problem.with({ workspace: { _id: workspace._id } })
      : problem;
  }
});

deskBooking.get(`${PREBOOK}/:id/status`, (c) => {
  const { batchId, failure } = find(c);
  return ok(c, failure ? { error: failure.record() } : { batchId });
});

function find(c: Context<SandboxEnv>): Prebooking {
  return prebookingById(c.req.param('id') ?? '', visitorOf(c));
}

/** Answers with the summary, also when the call is refused because the booking is not possible. */
function summaryReply(c: Context, prebooking: Prebooking): Response {
  const problem = problemOf(prebooking);
  const summary = summaryOf(prebooking);
  if (problem) throw problem.with(summary);
  return ok(c, summary);
}
