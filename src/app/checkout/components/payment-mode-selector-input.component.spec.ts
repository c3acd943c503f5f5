import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { WalletService } from '../../core/wallet/wallet.service';
import { PaymentMode } from '../payment.model';
import { PaymentModeSelectorInputComponent } from './payment-mode-selector-input.component';

it("shows the balance of the account that pays for the booking, not the balance of the member's wallet", async () => {
  TestBed.configureTestingModule({
    providers: [{ provide: WalletService, useValue: { getWallet: () => of({ credits: 25000 }) } }],
  });
  const fixture = TestBed.createComponent(PaymentModeSelectorInputComponent);
  fixture.componentRef.setInput('config', {
    walletConfig: { isBalanceSufficient: false, addInfo: { balance: 0 } },
    paymentModes: [{ paymentMode: PaymentMode.DOVUZEVAVE, heading: 'Pay with Ovra Wallet' }],
  });
  await fixture.whenStable();
  const balance = (fixture.nativeElement as HTMLElement).querySelector('.balance');
  expect(balance?.textContent).toMatch(/^\s*0\s*credits\s*Insufficient Balance\s*$/);
});
