import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { AnalyticsService } from '../analytics/analytics.service';
import { ProductType } from '../constants/product-type';
import { ErrorService } from '../errors/error.service';
import { UserService } from '../session/user.service';
import { UserProfileService } from './user-profile.service';

describe('UserProfileService', () => {
  const errors = { handleError: vi.fn() };
  let service: UserProfileService;
  let users: UserService;
  let server: HttpTestingController;
  const member = { _id: 'm 1', name: 'Asha', email: 'asha@example.com', phone: '9800000000' };

  beforeEach(() => {
    errors.handleError.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: ErrorService, useValue: errors },
        { provide: AnalyticsService, useValue: { setGenericProperties: vi.fn() } },
      ],
    });
    service = TestBed.inject(UserProfileService);
    users = TestBed.inject(UserService);
    server = TestBed.inject(HttpTestingController);
  });

  it('updateUserProfile waits for the id of the member, then saves the profile', () => {
    const fields = { name: 'Asha', skills: ['law'] };
    service.updateUserProfile(fields).subscribe();
    server.verify();
    users.setUser(member);
    users.setUser({ ...member, _id: 'm2' });
    const { request } = server.expectOne(({ urlWithParams }) =>
      urlWithParams.endsWith('/signup/updateprofile?userid=m%201'),
    );
    expect(request.body).toEqual({ data: fields });
  });

  it.each<[object, boolean, string]>([
    [{ success: true, data: { user: member } }, true, 'if the reply contains the member'],
    [{ success: true, data: {} }, false, 'if the reply contains no member'],
    [{ success: false, data: { user: member } }, false, 'if the server refuses the call'],
  ])('userObjectSideEffect emits $1 $2', (reply, isTaken) => {
    const result = vi.fn();
    service.userObjectSideEffect().subscribe(result);
    server.expectOne((request) => request.url.endsWith('/auth/app/v2/')).flush(reply);
    expect(result).toHaveBeenCalledWith(isTaken);
    expect(users.getUserValue()).toEqual(isTaken ? member : null);
  });

  it('takes the phone number from the server, unless the member changes this number during the call', () => {
    const profile = { success: true, data: { user: { ...member, phone: '9800000001' } } };
    users.setUser(member);
    service.getMyProfileDetail().subscribe();
    server.expectOne({ method: 'GET' }).flush(profile);
    expect(users.getUserValue()?.phone).toBe('9800000001');

    service.getMyProfileDetail().subscribe();
    users.setUser({ ...member, phone: '9800000002' });
    server.expectOne({ method: 'GET' }).flush(profile);
    expect(users.getUserValue()?.phone).toBe('9800000002');
  });

  it('if the answer to an account switch gets lost, asks the server which account is active', () => {
    vi.useFakeTimers();
    const account = vi.fn();
    const switched = vi.fn();
    const failed = vi.fn();
    const lose = (method: string) => {
      server.expectOne({ method }).error(new ProgressEvent('error'));
    };
    const tell = (defaultAccount: ProductType) => {
      server.expectOne({ method: 'GET' }).flush({ success: true, data: { defaultAccount } });
    };
    users.setUser(member);
    users.getDefaultAccount().subscribe(account);

    service.updateDefaultAccount(ProductType.CORPORATE).subscribe(switched);
    lose('POST');
    tell(ProductType.CORPORATE);
    expect(switched).toHaveBeenCalledOnce();
    expect(account).toHaveBeenLastCalledWith(ProductType.CORPORATE);

    service.updateDefaultAccount(ProductType.INDIVIDUAL).subscribe({ error: failed });
    lose('POST');
    lose('GET');
    expect(failed).toHaveBeenCalledOnce();
    vi.advanceTimersByTime(1000);
    lose('GET');
    vi.advanceTimersByTime(2000);
    tell(ProductType.INDIVIDUAL);
    expect(account).toHaveBeenLastCalledWith(ProductType.INDIVIDUAL);
    vi.useRealTimers();
  });

  it('loads the accounts of the member again after a status 500, but not after a 404', () => {
    vi.useFakeTimers();
    const fail = (status: number) => {
      server.expectOne({ method: 'GET' }).flush(null, { status, statusText: 'Failed' });
    };
    users.setUser(member);
    service.userObjectSideEffect().subscribe({ error: () => undefined });
    fail(500);
    service.userAccountDetailsSideEffect().subscribe({ error: () => undefined });
    fail(500);
    vi.advanceTimersByTime(1000);
    fail(503);
    users.setUser({ ...member, _id: 'm2' });
    vi.advanceTimersByTime(60_000);
    server.verify();

    service.userAccountDetailsSideEffect().subscribe({ error: () => undefined });
    fail(404);
    vi.advanceTimersByTime(60_000);
    server.verify();
    expect(errors.handleError).not.toHaveBeenCalled();
    vi.useRealTimers();
  });

  it.each([
    [
      'reports success if the server has deleted the tax details',
      [{ _id: 'g2', isDefault: true }],
      ['deleted', 'unknown'],
    ],
    [
      'reports success if the server has made the tax details the default',
      [{ _id: 'g1', isDefault: true }],
      ['unknown', 'default'],
    ],
    [
      'reports a failure if the server has not changed the tax details',
      [{ _id: 'g1' }, { _id: 'g2', isDefault: true }],
      ['unknown', 'unknown'],
    ],
  ])("when the server's answer gets lost, %s", (_, gsts, outcomes) => {
    errors.handleError.mockReturnValue(throwError(() => 'lost'));
    const told: string[] = [];
    const changes = {
      deleted: service.deleteUserGstDetail('g1'),
      default: service.markUserGstDefault({ _id: 'g1' }),
    };
    for (const [done, change] of Object.entries(changes)) {
      change.subscribe({ next: () => told.push(done), error: () => told.push('unknown') });
      server.expectOne(({ method }) => method !== 'GET').error(new ProgressEvent('error'));
      server.expectOne({ method: 'GET' }).flush({ success: true, data: { gsts } });
    }
    expect(told).toEqual(outcomes);
  });

  it.each([
    ['Nila Works', '14, 3rd Cross', 'saved', 'the same details, reports success'],
    ['Nila Works Ltd', '14, 3rd Cross', 'unknown', 'another company name, reports a failure'],
    ['Nila Works', 'Baner, Pune', 'unknown', 'another address, reports a failure'],
  ])(
    'if the answer to new tax details gets lost and the server has $3',
    (name, address, outcome) => {
      errors.handleError.mockReturnValue(throwError(() => 'lost'));
      const told: string[] = [];
      const gst = { gstNumber: '29ABCDE1234F1Z5', address };
      service
        .addUserGstDetail({ gst, company: { name } })
        .subscribe({ next: () => told.push('saved'), error: () => told.push('unknown') });
      server.expectOne({ method: 'POST' }).error(new ProgressEvent('error'));
      const gsts = [{ ...gst, _id: 'g1', address: '14, 3rd Cross' }];
      server
        .expectOne({ method: 'GET' })
        .flush({ success: true, data: { gsts, company: { name: 'Nila Works' } } });
      expect(told).toEqual([outcome]);
    },
  );

  it.each([
    [
      '`company.name` is null',
      { company: { name: 'Nila Works' } },
      { gsts: [], company: { name: null } },
    ],
    ['`gsts` is null', {}, { gsts: null }],
  ])(
    'when the member adds tax details but the answer gets lost, sends them again at the next try if the server has not saved them (%s in its reply)',
    (_, rest, data) => {
      errors.handleError.mockReturnValue(throwError(() => 'lost'));
      const gst = { gstNumber: '29ABCDE1234F1Z5', address: '14, 3rd Cross' };
      const add = service.addUserGstDetail({ gst, ...rest });
      const listNothing = () => {
        server.expectOne({ method: 'GET' }).flush({ success: true, data });
      };
      add.subscribe({ error: () => undefined });
      server.expectOne({ method: 'POST' }).error(new ProgressEvent('error'));
      listNothing();
      add.subscribe({ error: () => undefined });
      listNothing();
      server.expectOne({ method: 'POST' });
    },
  );

  it('after an account switch, ignores a late answer that contains the old account', () => {
    service.userAccountDetailsSideEffect().subscribe();
    service.updateDefaultAccount(ProductType.CORPORATE).subscribe();
    server.expectOne({ method: 'POST' }).flush({ success: true });
    server
      .expectOne({ method: 'GET' })
      .flush({ success: true, data: { defaultAccount: ProductType.INDIVIDUAL } });
    const account = vi.fn();
    users.getDefaultAccount().subscribe(account);
    expect(account).toHaveBeenLastCalledWith(ProductType.CORPORATE);
  });

  it('ignores the answer to a call if a later call was answered first, or if another member has signed in', () => {
    const answer = (name: string) => ({ success: true, data: { user: { ...member, name } } });
    users.setUser(member);
    for (let question = 1; question <= 3; question += 1) {
      service.userObjectSideEffect().subscribe();
    }
    const [first, second, third] = server.match({ method: 'GET' });
    second?.flush(answer('Second'));
    first?.flush(answer('First'));
    expect(users.getUserValue()?.name).toBe('Second');
    users.setUser({ ...member, _id: 'm2', name: 'Next' });
    third?.flush(answer('Third'));
    expect(users.getUserValue()?.name).toBe('Next');
  });

  it('first updates the default account, then the list of accounts', () => {
    const told: unknown[] = [];
    users.getDefaultAccount().subscribe((account) => told.push(account));
    users.getActiveAccounts().subscribe((accounts) => told.push(accounts.length));
    service.userAccountDetailsSideEffect().subscribe();
    server
      .expectOne((request) => request.url.endsWith('/users/app/v2/default-account'))
      .flush({
        success: true,
        data: {
          defaultAccount: ProductType.CORPORATE,
          activeAccounts: [ProductType.INDIVIDUAL, ProductType.CORPORATE],
          isIndividualWalletActivated: false,
        },
      });
    expect(told).toEqual([null, 0, ProductType.CORPORATE, 2]);
  });
});
