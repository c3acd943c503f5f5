import { describe, expect, it } from 'vitest';

import { workspaceRecord } from '../../catalogue/workspace.testing';
import type { BookingTransaction, DeskBookingRecord } from './booking-details.model';
import { deskFacts, roomFacts, toChargesSummary } from './charges-summary';

const desk = (transaction: BookingTransaction): DeskBookingRecord => ({
  _id: 'b',
  reservationDate: '2026-03-04T00:00:00+05:30',
  status: 'BOOKED',
  workspace: workspaceRecord(),
  transaction: { BOOKING: transaction },
});
const summaryOf = (record: DeskBookingRecord) => toChargesSummary(record, deskFacts(record));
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
    const summary = summaryOf(desk(transaction));
    expect(summary?.payments.map(({ label, lines }) => [label, ...lines].join(' '))).toEqual(rows);
    expect(summary).toMatchObject(rest ?? {});
  });

  it.each([
    ['BOOKED', 'BOOKED', [2], [2]],
    ['BOOKED', 'Cancelled', [1], [1, '+ 1 cancelled']],
    ['CANCELLED', 'Cancelled', [2], [2]],
  ])('counts who comes and who was paid for: %s and %s', (own, guest, coming, paidFor) => {
    const members = [own, guest].map((status) => ({ reservation: { status } }));
    const { facts, calculation } = deskFacts({ ...desk({}), members });
    expect(facts.at(-1)).toEqual({ label: 'Members', lines: coming });
    expect(calculation.at(-1)).toEqual({ label: 'Members', lines: paidFor });
  });

  it('counts the half hours of a room, on the day at the workspace', () => {
    const { _id, workspace, reservationDate } = desk({});
    const { facts } = roomFacts({
      _id,
      workspace,
      reservationDate,
      slot: { startTimeInMinutes: 600, endTimeInMinutes: 690 },
    });
    expect(facts.slice(-2)).toEqual([
      { label: 'Booking Date', lines: ['Wed, 04 Mar'] },
      { label: 'Hour(s)', lines: [1.5] },
    ]);
  });

  it('calls a desk booking of today as its card does', () => {
    const record = { ...desk({}), reservationDate: new Date().toISOString() };
    expect(deskFacts(record).chip?.data.text).toBe('ON GOING');
  });

  it('has nothing to sum up without a payment', () => {
    expect(summaryOf(desk({ transactionDetails: [] }))).toBeNull();
  });
});
