import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { UserService } from '../session/user.service';
import { UserDetailService } from './user-detail.service';

const own = { accountType: 'INDIVIDUAL', status: 'VERIFIED', value: 'asha@example.com' };
const team = { accountType: 'CORPORATE', status: 'PENDING', value: 'asha@fernwood.example' };

describe('UserDetailService', () => {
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

  it.each<[object | null, number, boolean, string]>([
    [
      { success: true, data: { emails: [own, team] } },
      200,
      false,
      'if only the team address is PENDING',
    ],
    [
      { success: true, data: { emails: [{ ...own, status: 'PENDING' }] } },
      200,
      true,
      "if the member's own address is PENDING",
    ],
    [
      { success: false, data: { emails: [{ ...own, status: 'PENDING' }] } },
      200,
      false,
      'if the server refuses the call',
    ],
    [{ success: true }, 200, false, 'if the reply contains no addresses'],
    [null, 403, false, 'after a 403'],
    [null, 500, false, 'after a 500'],
  ])('checkIfPendingEmailPresent returns $2 $3', async (body, status, expected) => {
    const result = service.checkIfPendingEmailPresent();
    answer(body, status);
    expect(await result).toBe(expected);
  });

  it('if the member switches accounts during a call, emits only the email address of the new account', () => {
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
