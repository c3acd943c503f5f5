import type { ReservationTransaction } from '../../src/app/bookings/details/booking-details.model';
import type { PaymentMode } from '../../src/app/checkout/payment.model';
import { origin } from '../settings';

/** Rupees for one credit, before discount and tax. */
export const BASE_PRICE_PER_CREDIT = 1.25;
export const RUPEE_DISCOUNT_PERCENT = 20;
export const RUPEES_PER_CREDIT = 1;
export const TAX_PERCENT = 18;

/** What one booking cost, and how much of it was refunded. */
export interface Payment {
  /** The price in credits, before the coupon. */
  selling: number;
  /** The price in credits, after the coupon. */
  paid: number;
  mode: PaymentMode;
  /** With tax. 0 for a booking paid in credits. */
  rupees: number;
  coupon?: { code: string; discountAmount: number };
  /** In credits, also if the refund was paid in rupees. */
  refunded: number;
}

export function paymentRecord({
  selling,
  paid,
  mode,
  rupees,
  coupon,
  refunded,
}: Payment): ReservationTransaction {
  const share = paid ? refunded / paid : 1;
  const isRefunded = refunded > 0;
  const isInRupees = mode === 'INR_PAYMENT';
  return {
    BOOKING: {
      sellingAmount: selling,
      paidAmount: paid,
      paymentMode: mode,
      status: !isRefunded ? 'PROCESSED' : refunded >= paid ? 'REFUNDED' : 'PARTIAL_REFUNDED',
      ...(coupon && { campaignPromo: coupon }),
      transactionDetails: [
        {
          amount: paid,
          ...(isInRupees && {
            amountInINR: rupees,
            invoiceDetails: { url: `${origin}/invoice.html` },
          }),
        },
      ],
      ...(isRefunded && {
        refundTransactionDetails: [
          {
            amount: refunded,
            ...(isInRupees && { amountInINR: Math.round(rupees * share * 100) / 100 }),
          },
        ],
      }),
    },
  };
}
