import { TestBed } from '@angular/core/testing';
import { lastValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { GlobalService } from '../../core/common/global.service';
import { UtilsService } from '../../core/common/utils.service';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { UserService } from '../../core/session/user.service';
import { PaymentGatewayService } from './payment-gateway.service';

const { addListener, openPhoneSheet } = vi.hoisted(() => ({
  addListener: vi.fn<(event: string, listener: (result: object) => void) => void>(),
  openPhoneSheet: vi.fn(),
}));
vi.mock('@capacitor/app', () => ({ App: { addListener } }));
vi.mock('@capacitor/core', (original) =>
  original<object>().then((core) =>
    Object.assign({}, core, { registerPlugin: () => ({ open: openPhoneSheet }) }),
  ),
);

const TEXT = 'Payment did not proceed due to payment checkout failure. Please try again';

describe('PaymentGatewayService', () => {
  const debugError = vi.fn();
  const isPhone = vi.fn();
  let gateway: PaymentGatewayService;

  beforeEach(() => {
    vi.resetAllMocks();
    isPhone.mockReturnValue(true);
    TestBed.configureTestingModule({
      providers: [
        { provide: ErrorTrackingService, useValue: { debugError } },
        { provide: UtilsService, useValue: { isRealMobileDevice: isPhone } },
      ],
    });
    gateway = TestBed.inject(PaymentGatewayService);
    TestBed.inject(UserService).setUser({ _id: 'me', name: 'Asha', email: 'a@b.in', phone: '98' });
  });

  const pay = (amount: number) =>
    lastValueFrom(
      gateway.paymentGatewayCheckout({
        recharge: { amount },
        payment: { _id: 'tx', orderId: 'order' },
        additionalInfo: { amount },
      }),
      { defaultValue: 'closed' },
    );

  it.each([
    [5.5, 550],
    [19.99, 1999],
  ])('sends %d rupees to the payment sheet as %i paise', async (rupees, paise) => {
    openPhoneSheet.mockResolvedValue('paid');
    expect(await pay(rupees)).toBe('paid');
    expect(openPhoneSheet).toHaveBeenCalledWith(
      expect.objectContaining({
        amount: paise,
        order_id: 'order',
        notes: { userId: 'me', paymentId: 'tx', amount: rupees },
      }),
    );
  });

  it('returns an error for a failed payment, but not for a closed payment sheet', async () => {
    openPhoneSheet.mockRejectedValue({ code: '{"reason":"payment_cancelled"}' });
    expect(await pay(1)).toBe('closed');
    openPhoneSheet.mockRejectedValue({ code: { reason: 'bank', description: 'No money' } });
    await expect(pay(1)).rejects.toMatchObject({ displayErrorMessage: 'No money' });
  });

  it('after a restart of the app, passes on a late payment and shows why another one has failed', async () => {
    const toast = vi.spyOn(TestBed.inject(GlobalService), 'presentToast').mockResolvedValue();
    const paid = vi.fn();
    gateway.onLatePayment(paid);
    await vi.waitFor(() => {
      expect(addListener).toHaveBeenCalledOnce();
    });
    const arrive = (result: object) => {
      addListener.mock.lastCall?.[1]({ pluginId: 'Checkout', success: false, ...result });
    };
    arrive({ success: true, data: 'proof' });
    expect(paid).toHaveBeenCalledExactlyOnceWith('proof');
    arrive({ pluginId: 'Camera', error: { code: '{"description":"No photo"}' } });
    arrive({ error: { code: '{"reason":"payment_cancelled"}' } });
    expect(toast).not.toHaveBeenCalled();
    arrive({ error: { code: '{"description":"If you have paid, it shows under Bookings"}' } });
    expect(toast).toHaveBeenCalledWith('If you have paid, it shows under Bookings', true);
    expect(paid).toHaveBeenCalledOnce();
  });

  it('opens no payment sheet after the member has signed out', async () => {
    TestBed.inject(UserService).setUser(null);
    expect(await pay(1)).toBe('closed');
    expect(openPhoneSheet).not.toHaveBeenCalled();
  });

  it('returns a general error message if the error from the gateway is unreadable', async () => {
    openPhoneSheet.mockRejectedValue({ code: 'boom' });
    await expect(pay(1)).rejects.toMatchObject({ displayErrorMessage: TEXT });
    expect(debugError).toHaveBeenCalledTimes(1);
  });

  it.each<[boolean, object, boolean, string]>([
    [true, { reason: 'payment_cancelled' }, true, 'on a phone'],
    [false, { reason: 'payment_cancelled' }, false, 'in a browser, where only code 2 counts'],
    [false, { code: 2 }, true, 'in a browser, where only code 2 counts'],
    [false, { code: '2' }, true, 'in a browser, even if the 2 is a text'],
    [true, { code: 2 }, false, 'on a phone, where no code counts'],
  ])('checkIfUserCancelledPayment() returns $2 for $1 $3', (onPhone, failure, isClosed) => {
    isPhone.mockReturnValue(onPhone);
    const record = { displayErrorMessage: '', eventErrorMessage: '', ...failure };
    expect(gateway.checkIfUserCancelledPayment(record)).toBe(isClosed);
  });
});
