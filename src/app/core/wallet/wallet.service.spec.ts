import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, expect, it } from 'vitest';

import { dataOf } from '../api/reply';
import { UserService } from '../session/user.service';
import { WalletService } from './wallet.service';

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
});

it("getWallet reads a member's balance for each new subscriber, unless a call is already running", () => {
  const service = TestBed.inject(WalletService);
  const users = TestBed.inject(UserService);
  const answer = (balance: number) => {
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('/wallet/app/v2'))
      .flush({ success: true, data: { wallet: { balance } } });
  };
  const seen: number[] = [];
  service.getWallet().subscribe(({ credits }) => seen.push(credits));
  TestBed.inject(HttpTestingController).expectNone(() => true);
  users.setIsAnonymous(false);
  service.getWallet().subscribe();
  answer(250);
  service.getWallet().subscribe();
  answer(240);
  // After a payment, the next page asks for the balance while it is already being read.
  service.updateWalletInfo().subscribe();
  service.getWallet().subscribe();
  answer(40);
  expect([...new Set(seen)]).toEqual([-1, 250, 240, 40]);
});

it('a member who has never had credits gets an empty wallet instead of an error', async () => {
  const wallet = firstValueFrom(dataOf(TestBed.inject(WalletService).getAccountBalance()));
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/wallet/app/v2'))
    .flush({ success: true, data: {} });
  expect(await wallet).toEqual({ wallet: {} });
});

it('getWallet emits the latest balance, or 0 if a successful reply contains no wallet, or -1 while the balance is not known', () => {
  TestBed.inject(UserService).setIsAnonymous(false);
  const service = TestBed.inject(WalletService);
  const server = TestBed.inject(HttpTestingController);
  const seen: number[] = [];
  service.getWallet().subscribe(({ credits }) => seen.push(credits));
  const answers = [
    { success: true, data: { wallet: { balance: 250 } } },
    { success: true, data: {} },
    { success: true, data: { wallet: { balance: 30 } } },
    { success: false },
    { success: true, data: { wallet: { balance: 0 } } },
    null,
  ];
  const results: boolean[] = [];
  for (const [index, answer] of answers.entries()) {
    if (index) {
      service.updateWalletInfo().subscribe((isRead) => results.push(isRead));
    }
    server
      .expectOne((request) => request.url.endsWith('/wallet/app/v2'))
      .flush(answer, answer ? undefined : { status: 403, statusText: 'guest' });
  }
  expect(seen).toEqual([-1, 250, 0, 30, -1, 0, -1]);
  expect(results).toEqual([true, true, false, true, false]);

  const isWallet = ({ url }: { url: string }) => url.endsWith('/wallet/app/v2');
  service.updateWalletInfo().subscribe();
  service.updateWalletInfo().subscribe();
  const [before, after] = server.match(isWallet);
  after?.flush({ success: true, data: { wallet: { balance: 70 } } });
  before?.flush({ success: true, data: { wallet: { balance: 600 } } });
  expect(seen.at(-1), 'the newest answer').toBe(70);
  service.updateWalletInfo().subscribe();
  service.getAccountBalance().subscribe().unsubscribe();
  server.match(isWallet)[0]?.flush({ success: true, data: { wallet: { balance: 90 } } });
  expect(seen.at(-1), 'though a page that asked later was left').toBe(90);
  service.getAccountBalance().subscribe();
  server.match(isWallet)[0]?.flush({ success: true, data: { wallet: { balance: 40 } } });
  expect(seen.at(-1), 'what the wallet page reads').toBe(40);
  service.updateWalletInfo().subscribe();
  service.forget();
  server.match(isWallet)[0]?.flush({ success: true, data: { wallet: { balance: 70 } } });
  expect(seen.at(-1), 'for the next member').toBe(-1);
});

it('after a failed call, updateWalletInfo removes the old balance, but getWallet does not', () => {
  TestBed.inject(UserService).setIsAnonymous(false);
  const service = TestBed.inject(WalletService);
  const seen: number[] = [];
  const answer = (body: object | null) => {
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('/wallet/app/v2'))
      .flush(body, body ? undefined : { status: 500, statusText: 'broken' });
    return seen.at(-1);
  };
  service.getWallet().subscribe(({ credits }) => seen.push(credits));
  answer({ success: true, data: { wallet: { balance: 250 } } });
  service.getWallet().subscribe();
  expect(answer(null)).toBe(250);
  service.updateWalletInfo().subscribe();
  expect(answer(null)).toBe(-1);
});
