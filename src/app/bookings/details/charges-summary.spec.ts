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

describe('the charges summary of a booking', () => {
  it.each<[string, BookingTransaction, string[], Partial<ReturnType<typeof toChargesSummary>>]>([
    [
      'the credits and no invoice if the booking was paid in credits',
      { status: 'PROCESSED', paymentMode: 'DOVUZEVAVE', transactionDetails: paid },
      ['Credits Paid - 1,200 credits'],
      { invoiceUrl: undefined },
    ],
    [
      'the amount and the invoice if the booking was paid in rupees',
      { status: 'PROCESSED', paymentMode: 'INR_PAYMENT', transactionDetails: paid },
      ['Amount Paid - ₹1,180.00'],
      { invoiceUrl: 'https://a.test/i' },
    ],
    [
      'the refund and announces a credit note if rupees were refunded',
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
      '"---" as the refund if its amount is unknown',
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
      'a refund of 0 credits and a warning if the refund has failed',
      { status: 'REFUND_FAILED', paymentMode: 'DOVUZEVAVE', transactionDetails: paid },
      ['Credits Paid - 1,200 credits', 'Credits Refunded + 0 credits'],
      { isRefundFailed: true },
    ],
    [
      '"0 credits" for a free booking',
      { paidAmount: 0, paymentMode: 'DOVUZEVAVE', transactionDetails: [{ amount: 0 }] },
      ['Credits Paid - 0 credits'],
      { amount: '0 credits', result: { lines: [] } },
    ],
  ])('shows %s', (_, transaction, rows, rest) => {
    const summary = summaryOf(desk(transaction));
    expect(summary?.payments.map(({ label, lines }) => [label, ...lines].join(' '))).toEqual(rows);
    expect(summary).toMatchObject(rest ?? {});
  });

  it.each([
    ['BOOKED', 'BOOKED', [2], [2], 'both people'],
    ['BOOKED', 'Cancelled', [1], [1, '+ 1 cancelled'], 'one person and one cancelled person'],
    ['CANCELLED', 'Cancelled', [2], [2], 'the two cancelled people'],
  ])('counts $4 if the member is $0 and the guest is $1', (own, guest, coming, paidFor) => {
    const members = [own, guest].map((status) => ({ reservation: { status } }));
    const { facts, calculation } = deskFacts({ ...desk({}), members });
    expect(facts.at(-1)).toEqual({ label: 'Members', lines: coming });
    expect(calculation.at(-1)).toEqual({ label: 'Members', lines: paidFor });
  });

  it('shows the date and 1.5 hours for a meeting room from 10:00 to 11:30', () => {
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

  it.each<[number, string | undefined, string]>([
    [400, '400', 'shows a higher list price'],
    [300, undefined, 'does not show an equal list price'],
  ])('$2 next to a price of 300 credits per hour', (rackPricePerHour, struck) => {
    const { _id, workspace, reservationDate } = desk({});
    const inventoryData = { pricePerHour: 300, rackPricePerHour };
    const [price] = roomFacts({ _id, workspace, reservationDate, inventoryData }).calculation;
    expect(price).toEqual({ label: 'Price per hour', lines: [300], struck });
  });

  it('shows the status "ON GOING" for a desk that is booked for today', () => {
    const record = { ...desk({}), reservationDate: new Date().toISOString() };
    expect(deskFacts(record).chip?.data.text).toBe('ON GOING');
  });

  it('is null if the booking has no payment', () => {
    expect(summaryOf(desk({ transactionDetails: [] }))).toBeNull();
  });
});
