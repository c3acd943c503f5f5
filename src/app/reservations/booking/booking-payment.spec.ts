import { expect, it } from 'vitest';

import type { PaymentConfig, PaymentSummary } from '../../checkout/payment-summary.model';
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
  ['own wallet, enough', summary('INDIVIDUAL', true, 'CONFIRM', INR), 'CONFIRM', null, 550],
  [
    'own wallet, short',
    summary('INDIVIDUAL', false, 'LOW_CREDIT', INR),
    'ADD_CREDITS',
    'LOW_CREDIT',
    null,
  ],
  [
    'own wallet, short, no suggestion',
    summary('INDIVIDUAL', false),
    'ADD_CREDITS',
    'LOW_CREDIT',
    null,
  ],
  ['free trial', summary('INDIVIDUAL', true, 'FREE_TRIAL'), 'CONFIRM_TRIAL', 'FREE_TRIAL', 550],
  ['team wallet, enough', summary('CORPORATE', true, 'LOW_CREDIT'), 'CONFIRM', null, null],
  [
    'team wallet, short',
    summary('CORPORATE', false, 'CONFIRM'),
    'NOT_COVERED',
    'CORPORATE_LOW_BALANCE',
    null,
  ],
] as const)('with credits, %s', (_, given, payAction, actionNeeded, deducted) => {
  expect(parseBookingPayment(given, 'DOVUZEVAVE')).toMatchObject({
    chosen: { payAction },
    actionNeeded,
    deducted,
  });
});

it('does not call a booking free whose price the server leaves out', () => {
  const [wallet] = summary('INDIVIDUAL', true).paymentConfigs;
  const given = { paymentConfigs: [{ ...wallet!, summary: undefined }] };
  expect(parseBookingPayment(given, 'DOVUZEVAVE')?.deducted).toBeNull();
});

it('pays in rupees only while that is on offer', () => {
  const short = (...others: PaymentConfig[]) => summary('CORPORATE', false, undefined, ...others);
  expect(parseBookingPayment(short(INR), 'INR_PAYMENT')).toMatchObject({
    chosen: { payAction: 'PAY' },
    actionNeeded: 'LOW_CREDIT',
    deducted: null,
  });
  expect(parseBookingPayment(short(), 'INR_PAYMENT')).toMatchObject({
    chosen: { paymentMode: 'DOVUZEVAVE', payAction: 'NOT_COVERED' },
  });
});
