import type { Cart, CartItemInput, CartSummary } from '../../src/app/checkout/payment.model';
import { gstById } from '../account/gst';
import { deskPurchase, prebookingById, priceOf } from '../desk-booking/prebookings';
import { Refusal } from '../http/answer';
import { memory } from '../http/memory';
import { draftById, priceOfRoom, roomPurchase } from '../meeting-room-booking/room-drafts';
import type { Member } from '../members/member.model';
import { BASE_PRICE_PER_CREDIT, RUPEE_DISCOUNT_PERCENT, TAX_PERCENT } from '../wallet/payment';
import { discountOf, type Purchase } from './coupons';
import { planDiscount } from './price-plans';

export interface SandboxCart {
  _id: string;
  member: Member;
  item: CartItemInput;
  couponCode?: string;
  gstId?: string;
  isPaid: boolean;
}

const carts = memory(() => new Map<string, SandboxCart>());

const GATEWAY_FEE_RUPEES = 10;

export function createCart(member: Member, item: CartItemInput): SandboxCart {
  const cart = { _id: `cart-${carts.current.size + 1}`, member, item, isPaid: false };
  carts.current.set(cart._id, cart);
  return cart;
}

export function cartById(id: string | undefined, member: Member): SandboxCart {
  const cart = carts.current.get(id ?? '');
  if (!cart || cart.isPaid || cart.member.user._id !== member.user._id) {
    throw new Refusal('This cart no longer exists', 'CART_NOT_FOUND', 404);
  }
  return cart;
}

function creditsIn({ item, member }: SandboxCart): number {
  if (item.entityType === 'DESK_PREBOOKING') return priceOf(prebookingById(item._id, member)).net;
  if (item.entityType === 'MEETING_ROOM_RESERVATION') return priceOfRoom(draftById(item._id)).net;
  return item.units ?? 0;
}

export function purchaseOf(cart: SandboxCart): Purchase {
  const { item, member } = cart;
  const amount = billOf(cart).netAmountBeforePromo ?? 0;
  if (item.entityType === 'DESK_PREBOOKING') {
    return { ...deskPurchase(prebookingById(item._id, member)), amount };
  }
  return item.entityType === 'MEETING_ROOM_RESERVATION'
    ? { ...roomPurchase(draftById(item._id)), amount }
    : { buys: item.entityType, amount, member };
}

export function billOf(cart: SandboxCart): CartSummary {
  const credits = creditsIn(cart);
  const percent =
    cart.item.entityType === 'TAVLO_RECHARGE_PRICEPLAN'
      ? planDiscount(credits)
      : RUPEE_DISCOUNT_PERCENT;
  const grossAmount = round(credits * BASE_PRICE_PER_CREDIT);
  const discountAmount = round((grossAmount * percent) / 100);
  const before = round(grossAmount - discountAmount);
  const saved = discountOf(cart.couponCode, before);
  const netAmount = round(before - saved);
  const fee = netAmount && GATEWAY_FEE_RUPEES;
  const feeTax = round((fee * TAX_PERCENT) / 100);
  const tax = round((netAmount * TAX_PERCENT) / 100);
  return {
    grossAmount,
    ...(discountAmount && { discountAmount, discountPercentage: percent }),
    netAmountBeforePromo: before,
    ...(saved && {
      promotionDiscountAmount: saved,
      promotionDiscountPercentage: Math.round((saved / before) * 100),
    }),
    ...(netAmount && { netAmount, miscellaneousFees: fee, miscellaneousFeesTax: feeTax }),
    tax: { total: { percentage: TAX_PERCENT, value: tax } },
    totalAmount: round(netAmount + fee + feeTax + tax),
  };
}

export function cartRecord(cart: SandboxCart): Cart {
  const { _id, item, couponCode, gstId, member } = cart;
  return {
    _id,
    cartConfig: {
      items: [
        {
          _id: item._id,
          entityType: item.entityType,
          credits: item.units,
          additionalInfo: {
            miscellaneousFees: 'What the payment gateway takes',
            tax: 'GST at the rate for workspaces',
          },
        },
      ],
      summary: billOf(cart),
      ...(couponCode && { couponConfig: { code: couponCode } }),
    },
    gstDetails: (gstId && gstById(member, gstId)) || {},
  };
}

const round = (rupees: number): number => Math.round(rupees * 100) / 100;
