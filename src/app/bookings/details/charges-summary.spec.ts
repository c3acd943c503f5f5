import { describe, expect, it } from 'vitest';

import { workspaceRecord } from '../../catalogue/workspace.testing';
import type {
  BookingTransaction,
  DeskBookingRecord,
  RoomBookingRecord,
} from './booking-details.model';
import { toChargesSummary } from './charges-summary';

const desk = (transaction: BookingTransaction): DeskBookingRecord => ({
  _id: 'b',
  reservationDate: '2026-03-04T00:00:00+05:30',
  status: 'BOOKED',
  workspace: workspaceRecord(),
  members: [
    { type: 'SELF', reservation: { status: 'BOOKED' } },
    { type: 'USER_GUEST', reservation: { status: 'Cancelled' } },
  ],
  transaction: { BOOKING: transaction },
});
const paid = [{ amount: 1200, amountInINR: 1180, invoiceDetails: { url: 'https://a.test/i' } }];

describe('The charges of a booking', () => {
  it.each<[string, BookingTransaction, string[], Partial<ReturnType<typeof toChargesSummary>>]>([
    [
      'paid in credits',
      { status: 'PROCESSED', paymentMode: 'DOVUZEVAVE', transactionDetails: paid },
      ['Credits Paid - 1,200 credits'],
      { invoiceUrl: undefined },
    ],
    [
      'paid in rupees',
      { status: 'PROCESSED', paymentMode: 'INR_PAYMENT', transactionDetails: paid },
      ['Amount Paid - ₹1,180.00'],
      { invoiceUrl: 'https://a.test/i' },
    ],
    [
      'given back in rupees',
      {
        status: 'REFUNDED',
        paymentMode: 'INR_PAYMENT',
        transactionDetails: paid,
        refundTransactionDetails: [{ amountInINR: 1180 }],
      },
      ['Amount Paid - ₹1,180.00', 'Amount Refunded + ₹1,180.00'],
      { isCreditNoteDue: true, invoiceUrl: undefined },
    ],
    [
      'given back, nobody knows how much',
      {
        status: 'PARTIAL_REFUNDED',
        paymentMode: 'DOVUZEVAVE',
        transactionDetails: paid,
        refundTransactionDetails: [{}],
      },
      ['Credits Paid - 1,200 credits', 'Credits Refunded ---'],
      { isCreditNoteDue: false },
    ],
    [
      'stuck on its way back',
      { status: 'REFUND_FAILED', paymentMode: 'DOVUZEVAVE', transactionDetails: paid },
      ['Credits Paid - 1,200 credits', 'Credits Refunded + 0 credits'],
      { isRefundFailed: true },
    ],
    [
      'free of charge',
      { paidAmount: 0, paymentMode: 'DOVUZEVAVE', transactionDetails: [{ amount: 0 }] },
      ['Credits Paid - 0 credits'],
      { amount: '0 credits', result: { lines: [] } },
    ],
  ])('%s', (_, transaction, rows, rest) => {
    const summary = toChargesSummary(desk(transaction));
    expect(summary?.payments.map(({ label, lines }) => [label, ...lines].join(' '))).toEqual(rows);
    expect(summary).toMatchObject(rest ?? {});
  });

  it('counts who still comes, and the half hours of a room', () => {
    const summary = toChargesSummary(desk({ transactionDetails: paid }));
    expect(summary?.facts.at(-1)).toEqual({ label: 'Members', lines: [1] });
    // On any phone the day at the workspace.
    expect(summary?.facts).toContainEqual({ label: 'Booking Date', lines: ['Wed, 04 Mar'] });
    const room = {
      ...desk({ transactionDetails: paid }),
      slot: { startTimeInMinutes: 600, endTimeInMinutes: 690 },
      bookingStatus: 'BOOKED',
      meetingroominventory: { _id: 'r', capacity: 4 },
    } as RoomBookingRecord;
    expect(toChargesSummary(room)?.facts.at(-1)).toEqual({ label: 'Hour(s)', lines: [1.5] });
  });

  it('has nothing to sum up without a payment', () => {
    expect(toChargesSummary(desk({ transactionDetails: [] }))).toBeNull();
  });
});
