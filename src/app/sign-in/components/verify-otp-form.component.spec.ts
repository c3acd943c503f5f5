import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GlobalService } from '../../core/common/global.service';
import { OtpService } from '../../core/device/otp.service';
import { OtpFormFactory } from '../otp-form-factory';
import { OtpSubmission } from '../otp-submission';
import type { VerifyOtpFormConfig } from '../verify-otp-form-config';
import { VerifyOtpFormComponent } from './verify-otp-form.component';

describe('the form for a one-time password', () => {
  const presentToast = vi.fn();

  beforeEach(() => {
    vi.useFakeTimers();
    presentToast.mockClear();
    TestBed.configureTestingModule({
      providers: [
        OtpSubmission,
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: GlobalService, useValue: { presentToast } },
        {
          provide: AnalyticsService,
          useValue: { track: vi.fn() },
        },
      ],
    });
  });

  afterEach(() => {
    vi.useRealTimers();
  });

  function show(
    config: VerifyOtpFormConfig = TestBed.inject(OtpFormFactory).forNumber('9845010001'),
  ) {
    const fixture = TestBed.createComponent(VerifyOtpFormComponent);
    fixture.componentRef.setInput('config', config);
    fixture.detectChanges();
    const element = fixture.nativeElement as HTMLElement;
    const modes: string[] = [];
    fixture.componentInstance.enterClickEvent.subscribe(({ mode }) => modes.push(mode));
    return {
      modes,
      config: fixture.componentInstance.config,
      code: () => [...element.querySelectorAll('input')].map(({ value }) => value).join(''),
      resend: () => element.querySelector('.resend')?.textContent.trim().split('?')[1]?.trim(),
      tap: (selector: string) => {
        element.querySelector<HTMLElement>(selector)?.click();
        fixture.detectChanges();
      },
      wait: (milliseconds: number) => {
        vi.advanceTimersByTime(milliseconds);
        fixture.detectChanges();
      },
      giveNumber: (phone: string) => {
        fixture.componentRef.setInput('config', TestBed.inject(OtpFormFactory).forNumber(phone));
        fixture.detectChanges();
      },
    };
  }

  it('automatically sends the code from an SMS that arrived before the form was ready', () => {
    TestBed.inject(OtpService).setOtp('042799');
    const form = show(TestBed.inject(OtpFormFactory).withoutNumber());
    form.wait(2500);
    form.giveNumber('9845010001');
    expect(form.code()).toBe('0427');
    form.wait(999);
    expect(form.modes).toEqual([]);
    form.wait(1);
    expect(form.modes).toEqual(['auto']);
  });

  it('does not submit the code from the SMS automatically if the member has already submitted it', () => {
    const form = show();
    TestBed.inject(OtpService).setOtp('0427');
    const submission = TestBed.inject(OtpSubmission);
    form.wait(500);
    void submission.submit(form.config(), 'manual', () => undefined);
    form.wait(1000);
    expect(form.modes).toEqual([]);
    expect(form.code()).toBe('0427');
  });

  it('empties the boxes for the code when the member changes the phone number', () => {
    const form = show();
    TestBed.inject(OtpService).setOtp('0427');
    form.wait(0);
    expect(form.code()).toBe('0427');
    form.tap('.edit');
    form.giveNumber('9845010002');
    expect(form.code()).toBe('');
  });

  it('shows "Resend OTP" only after a countdown of 30 seconds', () => {
    const form = show();
    const server = TestBed.inject(HttpTestingController);
    expect(form.resend()).toBe('');
    form.wait(1000);
    expect(form.resend()).toBe('Resend in 30 secs');
    form.wait(29_000);
    expect(form.resend()).toBe('Resend in 1 secs');
    form.wait(1000);
    expect(form.resend()).toBe('Resend OTP');

    TestBed.inject(OtpService).setOtp('9999');
    form.wait(0);
    form.tap('.resend button');
    expect(form.resend()).toBe('');
    expect(form.code()).toBe('');
    const call = server.expectOne((request) => request.url.endsWith('/signup/otp'));
    expect(call.request.body).toEqual({ phone: '9845010001' });
    call.flush({ success: false, reason: 'Too many codes' });
    expect(presentToast).toHaveBeenCalledWith('Too many codes', true);
    // An iPhone stops the app's timers while the member reads the SMS in another app.
    vi.setSystemTime(Date.now() + 30_000);
    form.wait(2000);
    expect(form.resend()).toBe('Resend OTP');
  });
});
