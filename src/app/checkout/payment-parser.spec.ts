import { describe, expect, it } from 'vitest';

import { parseInvoiceItems } from './payment-parser';
import { type Cart, CartEntityType, type CartSummary } from './payment.model';

const TAX = { total: { percentage: 18, value: 90 } };

function cart(summary: Partial<CartSummary>, code?: string): Cart {
  return {
    _id: 'cart',
    cartConfig: {
      items: [{ _id: 'item', entityType: CartEntityType.DESK_PREBOOKING }],
      summary: { grossAmount: 500, totalAmount: 590, tax: TAX, ...summary },
      couponConfig: { code },
    },
  };
}

describe('the bill', () => {
  it.each<[Partial<CartSummary>, string[], string]>([
    [{}, ['Amount (in ₹): 500'], 'no line for a missing discount or fee'],
    [{ netAmount: 500 }, ['Amount (in ₹): 500'], 'no net amount if it equals the amount'],
    [
      { discountAmount: 50, discountPercentage: 10, netAmount: 450 },
      ['Amount (in ₹): 500', 'Discount (10%): -50', 'Net Amount: 450'],
      'the discount and the net amount',
    ],
    [
      { discountAmount: -50 },
      ['Amount (in ₹): 500', 'Discount: -50'],
      'a discount of -50 as "-50", not as "50"',
    ],
    [
      { miscellaneousFees: 20, miscellaneousFeesTax: 3.6 },
      ['Amount (in ₹): 500', 'Other fees: 20', 'Other taxes: 3.6'],
      '"Other fees" and "Other taxes" if any',
    ],
  ])('shows $2', (summary, lines) => {
    const { invoice } = parseInvoiceItems(cart(summary));
    expect(invoice.lineItems.map(({ label, amount }) => `${label}: ${amount}`)).toEqual(lines);
    expect(invoice.taxes[0]?.label).toBe('Tax - 18% GST');
  });

  it('shows the total amount even if the server sends no tax', () => {
    const { invoice } = parseInvoiceItems(cart({ tax: {} }));
    expect(invoice.taxes).toEqual([]);
    expect(invoice.total.amount).toBe(590);
  });

  it('shows the discount of a coupon together with its code', () => {
    const { invoice } = parseInvoiceItems(cart({ promotionDiscountAmount: 75 }, 'daily10'));
    expect(invoice.lineItems[1]).toMatchObject({
      label: 'Additional Coupon discount',
      amount: -75,
      info: { show: true, description: "'DAILY10' applied" },
    });
  });
});
