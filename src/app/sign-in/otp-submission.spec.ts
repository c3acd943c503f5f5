import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import { ErrorService } from '../core/errors/error.service';
import { AuthService } from '../core/session/auth.service';
import { OtpFormFactory } from './otp-form-factory';
import { OtpSubmission } from './otp-submission';

describe('the check of a one-time password', () => {
  const track = vi.fn();
  const presentToast = vi.fn();
  const onNewMember = vi.fn(() => Promise.resolve());
  const postLoginSuccess = vi.fn(() => Promise.resolve());

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        OtpSubmission,
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: AnalyticsService, useValue: { track } },
        { provide: GlobalService, useValue: { presentToast } },
      ],
    });
    vi.spyOn(TestBed.inject(AuthService), 'postLoginSuccess').mockImplementation(postLoginSuccess);
  });

  function submit(code: string) {
    const submission = TestBed.inject(OtpSubmission);
    const config = TestBed.inject(OtpFormFactory).forNumber('9845010001');
    config.formInputs.forEach((name, index) => config.form.get(name)?.setValue(code[index] ?? ''));
    const again = () => {
      done = submission.submit(config, 'manual', onNewMember);
    };
    let done: Promise<void> | undefined;
    again();
    return { submission, again, done: () => done };
  }

  const call = () =>
    TestBed.inject(HttpTestingController).expectOne(({ url }) =>
      url.endsWith('/signup/otp/verify'),
    );

  it('sends a complete code exactly once, and an incomplete code never', () => {
    submit('042');
    submit('04x7');
    TestBed.inject(HttpTestingController).verify();
    submit('0427').again();
    expect(call().request.body).toEqual({ phone: '9845010001', otp: 427 });
  });

  it.each([
    ['signs the member in if the server sends their account', { data: { user: { _id: 'u' } } }, 1],
    ['starts the sign-up if the member is new', { data: { isNew: true } }, 0],
    [
      'shows an error message if the server refuses the code',
      { success: false, reason: 'Wrong' },
      0,
    ],
    ['does not sign the member in if the server sends no account', { data: {} }, 0],
  ])('after sending the code, %s', async (_what, reply, signIns) => {
    const { submission, done } = submit('0427');
    expect(submission.isRunning()).toBe(true);
    call().flush({ success: true, ...reply });
    await done();
    expect(submission.isRunning()).toBe(false);
    expect(postLoginSuccess).toHaveBeenCalledTimes(signIns);
    expect(onNewMember).toHaveBeenCalledTimes('data' in reply && 'isNew' in reply.data ? 1 : 0);
    expect(presentToast.mock.calls).toEqual('reason' in reply ? [['Wrong', true]] : []);
  });

  it('can send the same code again after the call has failed', async () => {
    vi.spyOn(TestBed.inject(ErrorService), 'handleError').mockImplementation(() => {
      throw new Error('told');
    });
    const { submission, again, done } = submit('0427');
    call().error(new ProgressEvent('error'));
    await done();
    expect(submission.isRunning()).toBe(false);
    expect(track).toHaveBeenCalledWith('VERIFY_OTP', { success: false, mode: 'manual' });
    again();
    call();
  });
});
