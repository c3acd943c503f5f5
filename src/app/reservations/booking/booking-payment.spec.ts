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
  [
    'the member has enough credits',
    summary('INDIVIDUAL', true, 'CONFIRM', INR),
    'CONFIRM',
    null,
    550,
  ],
  [
    'the member has too few credits',
    summary('INDIVIDUAL', false, 'LOW_CREDIT', INR),
    'ADD_CREDITS',
    'LOW_CREDIT',
    null,
  ],
  [
    'the member has too few credits and the server suggests no action',
    summary('INDIVIDUAL', false),
    'ADD_CREDITS',
    'LOW_CREDIT',
    null,
  ],
  [
    'the server offers a free trial',
    summary('INDIVIDUAL', true, 'FREE_TRIAL'),
    'CONFIRM_TRIAL',
    'FREE_TRIAL',
    550,
  ],
  ['the team has enough credits', summary('CORPORATE', true, 'LOW_CREDIT'), 'CONFIRM', null, null],
  [
    'the team has too few credits',
    summary('CORPORATE', false, 'CONFIRM'),
    'NOT_COVERED',
    'CORPORATE_LOW_BALANCE',
    null,
  ],
] as const)(
  'the payment button has the action $2 if %s',
  (_, given, payAction, actionNeeded, deducted) => {
    expect(parseBookingPayment(given, 'DOVUZEVAVE')).toMatchObject({
      chosen: { payAction },
      actionNeeded,
      deducted,
    });
  },
);

it('the credits to deduct are null, not 0, if the server sends no price', () => {
  const [wallet] = summary('INDIVIDUAL', true).paymentConfigs;
  const given = { paymentConfigs: [{ ...wallet!, summary: undefined }] };
  expect(parseBookingPayment(given, 'DOVUZEVAVE')?.deducted).toBeNull();
});

it('a booking can be paid in rupees only if the server offers it', () => {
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
