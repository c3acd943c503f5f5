/*
 * Checks which button action and which deduction `parseBookingPayment` derives from a payment
 * summary and the chosen mode. The helper puts one wallet entry first and appends further entries,
 * so the cases can vary wallet type, balance, suggested action and the rupee entry. For a team
 * wallet the balance overrules the suggested action: `LOW_CREDIT` with enough balance still gives
 * `CONFIRM`.
 */
import { expect, it } from 'vitest';

import type { PaymentConfig, PaymentSummary } from '../payment-summary.model';
import { parseBookingPayment } from './booking-payment';

const INR: PaymentConfig = { paymentMode: 'INR_PAYMENT', config: { entityId: 'prebooking' } };

function summary(
  walletType: 'INDIVIDUAL' | 'CORPORATE',
  isBalanceSufficient: boolean,
  action?: PaymentConfig['action'],
  ...others: PaymentConfig[]
): PaymentSummary {
  return {
    paymentConfigs: [
      {
        paymentMode: 'DOVUZEVAVE',
        config: { walletType, isBalanceSufficient },
        action,
        summary: { netAmount: 550 },
      },
      ...others,
    ],
  };
}

it.each([
  ['own wallet, enough', summary('INDIVIDUAL', true, 'CONFIRM', INR), 'CONFIRM', 550],
  ['own wallet, short', summary('INDIVIDUAL', false, 'LOW_CREDIT', INR), 'ADD_CREDITS', null],
  ['free trial', summary('INDIVIDUAL', true, 'FREE_TRIAL'), 'CONFIRM_TRIAL', 550],
  ['team wallet, enough', summary('CORPORATE', true, 'LOW_CREDIT'), 'CONFIRM', null],
  ['team wallet, short', summary('CORPORATE', false, 'CONFIRM'), 'NOT_COVERED', null],
] as const)('with credits, %s', (_, given, action, deducted) => {
  expect(parseBookingPayment(given, 'DOVUZEVAVE')).toMatchObject({ action, deducted });
});

it('pays in rupees only while that is on offer', () => {
  const short = (...others: PaymentConfig[]) => summary('CORPORATE', false, undefined, ...others);
  expect(parseBookingPayment(short(INR), 'INR_PAYMENT')).toMatchObject({
    action: 'PAY',
    deducted: null,
  });
  // Rupees are chosen but the summary has no `INR_PAYMENT` entry, so the mode falls back to the
  // wallet, whose short team balance gives `NOT_COVERED`.
  expect(parseBookingPayment(short(), 'INR_PAYMENT')).toMatchObject({
    mode: 'DOVUZEVAVE',
    action: 'NOT_COVERED',
  });
});
