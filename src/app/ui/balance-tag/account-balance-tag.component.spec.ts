import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, of } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { WalletService } from '../../core/wallet/wallet.service';
import { AccountBalanceTagComponent } from './account-balance-tag.component';

it('shows the balance in whole credits, but nothing while the balance is unknown', async () => {
  const wallet = new BehaviorSubject({ credits: -1 });
  TestBed.configureTestingModule({
    providers: [{ provide: WalletService, useValue: { getWallet: () => wallet } }],
  });
  const fixture = TestBed.createComponent(AccountBalanceTagComponent);
  const shown: string[] = [];
  for (const credits of [-1, 0, 2.5, 12345.4, -1]) {
    wallet.next({ credits });
    await fixture.whenStable();
    shown.push((fixture.nativeElement as HTMLElement).textContent.trim());
  }
  expect(shown).toEqual(['', '0credits', '3credits', '12,345credits', '']);
});

it.each([
  ['is loaded again each time the page is shown', undefined, 2],
  ['is not loaded if the page already provides it', 500, 0],
])('the balance %s', async (_, balance, times) => {
  const getWallet = vi.fn(() => of({ credits: 0 }));
  TestBed.configureTestingModule({
    providers: [{ provide: WalletService, useValue: { getWallet } }],
  });
  const fixture = TestBed.createComponent(AccountBalanceTagComponent);
  fixture.componentRef.setInput('balance', balance);
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).dispatchEvent(new Event('ionViewWillEnter'));
  expect(getWallet).toHaveBeenCalledTimes(times);
});
