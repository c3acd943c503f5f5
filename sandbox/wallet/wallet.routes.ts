import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';
import { memory } from '../http/memory';
import { page, type PageRequest } from '../http/paging';
import { addDays, dateText, today } from '../time/days';
import { entriesOf } from './ledger';
import { categoryOf, transactionRecord } from './transaction-records';
import { balanceOf, moveCredits } from './wallets';

const LOW_BALANCE = 300;

/** Vouchers to try. If `isPrompt` is false, the voucher is accepted, but its credits never reach the wallet. */
const VOUCHERS: Record<string, { credits: number; isPrompt: boolean } | undefined> = {
  A123456789012345: { credits: 500, isPrompt: true },
  B123456789012345: { credits: 1000, isPrompt: true },
  C123456789012345: { credits: 750, isPrompt: false },
};

const redeemed = memory(() => new Set<string>());

export const wallet = area();

wallet.get('/wallet/app/v2', (c) => {
  const member = memberOf(c);
  const credits = balanceOf(member, 'INDIVIDUAL');
  const entries = entriesOf(member.user._id);
  // Members who have never had credits have no wallet yet.
  if (!credits && !entries.length) return ok(c);
  const hasRecharged = entries.some(({ type }) => type === 'RECHARGE');
  const isExpiringSoon = member.user._id === 'dev.khanna' && !hasRecharged;
  return ok(c, {
    wallet: {
      ...(credits && {
        balance: credits,
        expiryDate: dateText(addDays(today(), isExpiringSoon ? 5 : 210)),
      }),
      isLowBalance: credits < LOW_BALANCE,
      isExpiringSoon,
    },
  });
});

wallet.post('/wallet/app/v2/list', async (c) => {
  const member = memberOf(c);
  const { searchData } = await c.req.json<{
    searchData: PageRequest & { selectedCategory: string };
  }>();
  const { selectedCategory } = searchData;
  const found = entriesOf(member.user._id).filter(
    (entry) => selectedCategory === 'ALL' || categoryOf(entry) === selectedCategory,
  );
  const { items, paginationParam } = page(found, searchData);
  return ok(c, {
    transactions: items.map((entry) => transactionRecord(entry)),
    // Only says that there are more, and is not the number of the next page.
    pagination: { next: paginationParam.next && paginationParam.count },
  });
});

/** The app expects this reply without `success` and `data`. */
wallet.get('/wallet/app/v2/:id', (c) => {
  const entry = entriesOf(memberOf(c).user._id).find(({ _id }) => _id === c.req.param('id'));
  if (!entry) throw new Refusal('This transaction does not exist', 'TRANSACTION_NOT_FOUND', 404);
  return c.json(transactionRecord(entry, true));
});

wallet.post('/voucher/app/v2', async (c) => {
  const member = memberOf(c);
  const { voucherPromoCardNumber: number } = await c.req.json<{ voucherPromoCardNumber: string }>();
  const voucher = VOUCHERS[number];
  if (!voucher) throw new Refusal('This voucher number is not valid');
  if (redeemed.current.has(number)) throw new Refusal('This voucher has already been redeemed');
  redeemed.current.add(number);
  const { credits, isPrompt } = voucher;
  if (isPrompt) {
    const detail = { voucher: { voucherPromoCardNumber: number } };
    moveCredits(member, 'INDIVIDUAL', credits, { type: 'VOUCHER_REDEMPTION', detail });
  }
  return ok(c, { creditsAdded: isPrompt, ...(isPrompt && { credits }) });
});
