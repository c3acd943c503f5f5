import type { Context } from 'hono';
import { randomUUID } from 'node:crypto';

import type {
  CartItemInput,
  CartItemSwitchRequest,
  TransactionCompleteRequest,
} from '../../src/app/checkout/payment.model';
import { gstById } from '../account/gst';
import { confirmDesks } from '../desk-booking/confirm';
import { prebookingById } from '../desk-booking/prebookings';
import { ok, Refusal } from '../http/answer';
import { area, type SandboxEnv } from '../http/area';
import { memberOf } from '../http/gate';
import { memory } from '../http/memory';
import { confirmRoom, draftById } from '../meeting-room-booking/room-drafts';
import { origin } from '../settings';
import { moveCredits } from '../wallet/wallets';
import { billOf, cartById, cartRecord, createCart, purchaseOf, type SandboxCart } from './carts';
import { bestCoupon, checkedCoupon, couponsFor, discountOf } from './coupons';
import { pricePlans } from './price-plans';

interface Transaction {
  cart: SandboxCart;
  orderId?: string;
}

const transactions = memory(() => new Map<string, Transaction>());

export const checkout = area();

checkout.get('/order/app/priceplan/list/', (c) => ok(c, pricePlans()));

checkout.post('/order/app/cart/create', async (c) => {
  const { items } = await c.req.json<{ items: [CartItemInput] }>();
  return ok(c, cartRecord(createCart(memberOf(c), items[0])));
});

checkout.get('/order/app/cart/:id', (c) => ok(c, cartRecord(find(c))));

checkout.patch('/order/app/cart/:id/item/switch', async (c) => {
  const { item } = await c.req.json<CartItemSwitchRequest>();
  return ok(c, cartRecord(change(c, { item: item.to })));
});

checkout.put('/order/app/cart/:id/gst', async (c) => {
  const { gstId } = await c.req.json<{ gstId?: string | null }>();
  if (gstId && !gstById(memberOf(c), gstId)) throw new Refusal('These GST details no longer exist');
  change(c, { gstId: gstId ?? undefined });
  return ok(c);
});

checkout.delete('/order/app/cart/:id/gst', (c) =>
  ok(c, cartRecord(change(c, { gstId: undefined }))),
);

checkout.get('/order/app/cart/:id/best-coupon', (c) => {
  const purchase = purchaseOf(find(c));
  const best = bestCoupon(purchase);
  return ok(c, {
    discountedPrice: purchase.amount - discountOf(best?.code, purchase.amount),
    ...(best && { couponPromo: { couponConfig: { code: best.code }, tnc: [best.terms] } }),
  });
});

checkout.get('/order/app/cart/:id/coupon', (c) =>
  ok(c, { coupons: couponsFor(purchaseOf(find(c))) }),
);

checkout.patch('/order/app/cart/:id/coupon', async (c) => {
  const { couponCode } = await c.req.json<{ couponCode: string }>();
  const checked = checkedCoupon(couponCode, purchaseOf(find(c)));
  return ok(c, cartRecord(change(c, { couponCode: checked })));
});

checkout.delete('/order/app/cart/:id/coupon', (c) =>
  ok(c, cartRecord(change(c, { couponCode: undefined }))),
);

checkout.post('/order/app/transaction/:cartId/initiate', (c) => {
  const cart = cartById(c.req.param('cartId'), memberOf(c));
  const transactionId = randomUUID();
  const orderId = billOf(cart).totalAmount > 0 ? `order_${transactionId.slice(0, 8)}` : undefined;
  transactions.current.set(transactionId, { cart, orderId });
  return ok(c, {
    transactionId,
    providerId: orderId ? 'RAZORPAY' : 'ZERO_AMT_TX',
    ...(orderId && { razorpayOrderId: orderId }),
  });
});

checkout.post('/order/app/transaction/complete', async (c) => {
  memberOf(c);
  const request = await c.req.json<TransactionCompleteRequest>();
  const transaction = transactions.current.get(request.transactionId);
  if (!transaction) throw new Refusal('This payment does not exist');
  const { cart, orderId } = transaction;
  if (orderId && (request.pgOrderId !== orderId || !request.pgPaymentId || !request.pgSignature)) {
    throw new Refusal('The payment could not be verified');
  }
  if (!cart.isPaid) deliver(cart);
  return ok(c);
});

/** Gives the member what was paid for. If the booking fails, keeps the reason for the app's status call. */
function deliver(cart: SandboxCart): void {
  const { item, member } = cart;
  const rupees = billOf(cart).totalAmount;
  if (item.entityType === 'TAVLO_RECHARGE_PRICEPLAN') {
    const invoice = { invoiceNum: `OV-${Date.now().toString(36)}`, url: `${origin}/invoice.html` };
    const payment = { amount: Math.round(rupees * 100), invoice };
    moveCredits(member, 'INDIVIDUAL', item.units ?? 0, { type: 'RECHARGE', detail: { payment } });
  } else {
    const booking =
      item.entityType === 'DESK_PREBOOKING'
        ? prebookingById(item._id, member)
        : draftById(item._id);
    booking.failure = undefined;
    try {
      if ('dates' in booking) confirmDesks(booking, member, 'INR_PAYMENT', rupees);
      else confirmRoom(booking, 'INR_PAYMENT', rupees);
    } catch (problem) {
      if (!(problem instanceof Refusal)) throw problem;
      booking.failure = problem;
    }
  }
  cart.isPaid = true;
}

function find(c: Context<SandboxEnv>): SandboxCart {
  return cartById(c.req.param('id'), memberOf(c));
}

function change(c: Context<SandboxEnv>, difference: Partial<SandboxCart>): SandboxCart {
  return Object.assign(find(c), difference);
}
