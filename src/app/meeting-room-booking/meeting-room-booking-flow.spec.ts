import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';
import { expect, it } from 'vitest';

import type { PaymentSummary } from '../checkout/payment-summary.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { parseBookingPayment } from '../reservations/booking/booking-payment';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { MeetingRoomBookingFlow } from './meeting-room-booking-flow';
import { MrReservationConfirmationService } from './mr-reservation-confirmation.service';

it('a member with enough credits can confirm a meeting room, even if the server sends the action LOW_CREDIT', async () => {
  const data: PaymentSummary = {
    paymentConfigs: [
      {
        paymentMode: 'DOVUZEVAVE',
        config: { walletType: 'INDIVIDUAL', isBalanceSufficient: true },
        action: 'LOW_CREDIT',
      },
    ],
  };
  TestBed.configureTestingModule({
    providers: [
      {
        provide: MrReservationService,
        useValue: {
          getMRBookingPayment: () => of({ success: true, data }),
          getMRBookingSummary: () => throwError(() => 'no connection'),
        },
      },
      { provide: MrReservationConfirmationService, useValue: {} },
      { provide: AnalyticsService, useValue: {} },
    ],
  });
  const reply = await firstValueFrom(TestBed.inject(MeetingRoomBookingFlow).getPaymentSummary('r'));
  expect(parseBookingPayment(reply.data!, 'DOVUZEVAVE')?.chosen.payAction).toBe('CONFIRM');
});
