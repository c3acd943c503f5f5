import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { UserService } from '../session/user.service';
import { UserDetailService } from './user-detail.service';

const own = { accountType: 'INDIVIDUAL', status: 'VERIFIED', value: 'asha@example.com' };
const team = { accountType: 'CORPORATE', status: 'PENDING', value: 'asha@fernwood.example' };

describe("the member's e-mail addresses", () => {
  let service: UserDetailService;
  let server: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    service = TestBed.inject(UserDetailService);
    server = TestBed.inject(HttpTestingController);
  });

  const answer = (body: object | null, status = 200) => {
    server
      .expectOne(({ url }) => url.endsWith('/users/app/v2/email'))
      .flush(body, {
        status,
        statusText: String(status),
      });
  };

  it.each([
    [{ success: true, data: { emails: [own, team] } }, 200, false],
    [{ success: true, data: { emails: [{ ...own, status: 'PENDING' }] } }, 200, true],
    [{ success: false, data: { emails: [{ ...own, status: 'PENDING' }] } }, 200, false],
    [{ success: true }, 200, false],
    [null, 403, false],
    [null, 500, false],
  ])('after %j (%i) one waits to be verified: %s', async (body, status, expected) => {
    const result = service.checkIfPendingEmailPresent();
    answer(body, status);
    expect(await result).toBe(expected);
  });

  it('follow the account in use, and a late answer for the last one is dropped', () => {
    const users = TestBed.inject(UserService);
    users.setDefaultAccount('INDIVIDUAL');
    const told = vi.fn();
    service.getUserEmailForActiveAccountType().subscribe(told);
    users.setDefaultAccount('CORPORATE');
    const [first, second] = server.match(() => true);
    expect(first?.cancelled).toBe(true);
    second?.flush({ success: true, data: { emails: [own, team] } });
    expect(told.mock.calls).toEqual([[team.value]]);
  });
});
