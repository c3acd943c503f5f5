import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';

import type { Wallet } from '../../core/wallet/wallet.service';
import { AccountBalanceComponent } from './account-balance.component';

it('when the server sends only a new balance, the card hides the old expiry date, but still says that the balance is low', () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const card = TestBed.createComponent(AccountBalanceComponent);
  const textOf = (config: Wallet) => {
    card.componentRef.setInput('config', config);
    card.detectChanges();
    return (card.nativeElement as HTMLElement).textContent;
  };
  const first = { balance: 40, expiryDate: '2026-12-21', isExpiringSoon: true, isLowBalance: true };
  expect(textOf(first)).toMatch(/Valid till 21st Dec 2026.*40.*will expire on 21st Dec 2026/s);

  const next = textOf({ balance: 30 });
  expect(next).toContain('balance is low');
  expect(next).not.toMatch(/Valid till|expire/);
});
