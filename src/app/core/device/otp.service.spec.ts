import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';

import { OtpService } from './otp.service';
import { SmsService } from './sms.service';

describe('the code in a message', () => {
  let service: OtpService;
  let codes: string[];
  const receive = (message: string) => {
    TestBed.inject(SmsService).setSms(message);
  };

  beforeEach(() => {
    service = TestBed.inject(OtpService);
    codes = [];
    service.getOtp().subscribe((code) => codes.push(code));
    service.startWatchingForOtp();
  });

  it.each([
    ['0427 is your code. Ref 991827', ['0427']],
    ['Pay 12500 with 4821', ['12500']],
    ['Call 112 for help', []],
  ])('"%s" holds %o', (message, found) => {
    receive(message);
    expect(codes).toEqual(found);
  });

  it('arrives once when the code was asked for again, also for a late listener', () => {
    service.startWatchingForOtp();
    receive('Your code: 0427');
    expect(codes).toEqual(['0427']);
    const late: string[] = [];
    service.getOtp().subscribe((code) => late.push(code));
    expect(late).toEqual(['0427']);
  });

  it('is forgotten when the page is left, until a new one is asked for', () => {
    receive('Your code: 0427');
    service.cleanOtp();
    receive('Your code: 5555');
    service.startWatchingForOtp();
    receive('Your code: 7777');
    expect(codes).toEqual(['0427', '', '7777']);
  });
});
