import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';

import { OtpService } from './otp.service';
import { SmsService } from './sms.service';

describe('OtpService', () => {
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
    ['0427 is your code. Ref 991827', ['0427'], '0427'],
    ['Pay 12500 with 4821', ['12500'], '12500'],
    ['Call 112 for help', [], 'none'],
  ])('finds the first number with 4 or more digits: $2 in "$0"', (message, found) => {
    receive(message);
    expect(codes).toEqual(found);
  });

  it('emits each code only once, even after two calls of `startWatchingForOtp`', () => {
    service.startWatchingForOtp();
    receive('Your code: 0427');
    expect(codes).toEqual(['0427']);
    const late: string[] = [];
    service.getOtp().subscribe((code) => late.push(code));
    expect(late).toEqual(['0427']);
  });

  it('after `cleanOtp`, ignores each SMS until `startWatchingForOtp` is called again', () => {
    receive('Your code: 0427');
    service.cleanOtp();
    receive('Your code: 5555');
    service.startWatchingForOtp();
    receive('Your code: 7777');
    expect(codes).toEqual(['0427', '', '7777']);
  });
});
