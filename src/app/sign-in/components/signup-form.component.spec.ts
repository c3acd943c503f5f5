import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GlobalService } from '../../core/common/global.service';
import { GoogleService } from '../google.service';
import { ReferralCode } from '../referral-code';
import { SignupFormComponent } from './signup-form.component';

const google = { email: 'zoe@example.com', userId: 'g1', accessToken: 'a1' };

describe('the sign-up form', () => {
  const presentToast = vi.fn();
  const track = vi.fn();
  const loginGoogle = vi.fn<GoogleService['loginGoogle']>();

  function show() {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        {
          provide: GlobalService,
          useValue: { presentToast, showWhile: (_message: string, work: Promise<void>) => work },
        },
        {
          provide: AnalyticsService,
          useValue: {
            track,
          },
        },
        { provide: GoogleService, useValue: { loginGoogle } },
      ],
    });
    const fixture = TestBed.createComponent(SignupFormComponent);
    fixture.componentRef.setInput('config', { phone: '9845019999' });
    fixture.autoDetectChanges();
    const element = fixture.nativeElement as HTMLElement;
    const server = TestBed.inject(HttpTestingController);
    const ends: string[] = [];
    fixture.componentInstance.signupSuccessEvent.subscribe(({ profileType }) =>
      ends.push(profileType),
    );
    fixture.componentInstance.signupFailureEvent.subscribe((reason) => ends.push(reason));
    return {
      ends,
      referral: fixture.debugElement.injector.get(ReferralCode),
      values: () => [...element.querySelectorAll('input')].map(({ value }) => value),
      errors: () => element.querySelector('.messages')?.textContent.trim(),
      signUpWithGoogle: async () => {
        element.querySelector<HTMLElement>('.google')?.click();
        await fixture.whenStable();
      },
      call: (path: string) => server.expectOne(({ url }) => url.endsWith(path)),
      calls: (path: string) => server.match(({ url }) => url.endsWith(path)).length,
    };
  }

  it('sends the name from Google without accents', async () => {
    const form = show();
    loginGoogle.mockResolvedValue({ ...google, displayName: 'Zoé Martin' });
    await form.signUpWithGoogle();
    const call = form.call('/signup/signup');
    expect(call.request.body).toEqual({
      profileType: 'Google',
      profileData: {
        name: 'Zoe Martin',
        email: 'zoe@example.com',
        phone: 9845019999,
        googleId: 'g1',
        googleAccessToken: 'a1',
        imageURL: null,
      },
    });
    call.flush({ success: false, reason: 'This e-mail is taken' });
    await vi.waitFor(() => {
      expect(form.ends).toEqual(['This e-mail is taken']);
    });
    expect(presentToast).toHaveBeenCalledWith('This e-mail is taken', true);
  });

  it('sends nothing and shows no message when the member closes the Google sign-in', async () => {
    const form = show();
    loginGoogle.mockResolvedValue(undefined);
    await form.signUpWithGoogle();
    expect([form.calls('/signup/signup'), form.ends]).toEqual([0, []]);
    expect(presentToast).not.toHaveBeenCalled();
  });

  it.each([
    ['Li', 'Li', 'Please enter name with atleast 3 characters'],
    [undefined, '', 'Please enter name with atleast 3 characters'],
    ['रवि', '???', 'Please enter a valid name'],
    ['<b>Zoe</b>', '<b>Zoe</b>', 'Please enter a valid name'],
  ])(
    'asks the member for another name if the name from Google is %o, because a name must consist of at least 3 English letters',
    async (displayName, name, message) => {
      const form = show();
      loginGoogle.mockResolvedValue({ ...google, displayName });
      await form.signUpWithGoogle();
      expect(form.calls('/signup/signup')).toBe(0);
      expect(presentToast).toHaveBeenCalledWith(message, true);
      expect(form.values()).toEqual([name, 'zoe@example.com']);
      expect(form.errors()).toMatch(/^Enter a valid name|^Name is required/);
    },
  );

  it('sends no other referral code after the server has accepted one', () => {
    const { referral, call, calls } = show();
    const enter = (referralCode?: string) => {
      referral.openSheet();
      referral.handleApplyReferralCode('9845019999', referralCode ? { referralCode } : undefined);
    };
    enter();
    enter('BAD');
    const first = call('/referrals/app/v2/INDIVIDUAL/submit');
    expect(first.request.body).toEqual({ phone: '9845019999', referralCode: 'BAD' });
    track.mockClear();
    referral.openSheet();
    expect(referral.isSheetOpen(), 'while a code is checked').toBe(false);
    expect(track).not.toHaveBeenCalled();

    first.flush({ success: false, reason: 'No such code' });
    expect(referral.status().message).toBe('No such code');
    enter(' GOOD ');
    call('/referrals/app/v2/INDIVIDUAL/submit').flush({ success: true, data: {} });
    expect(referral.status().message).toBe('Successfully applied!');
    expect(referral.sheetConfig()).toEqual({ autoAppliedReferralCode: 'GOOD' });
    enter('OTHER');
    expect(calls('/referrals/app/v2/INDIVIDUAL/submit')).toBe(0);
  });

  it('applies the referral code that the server has stored for the phone number', () => {
    const { referral, call } = show();
    call('/referrals/app/v2/acceptedreferral/9845019999').flush({
      success: true,
      data: { referralCode: 'ASHA250' },
    });
    expect(referral.status().message).toBe('Congratulations! Referral code auto-applied');
    expect(referral.sheetConfig()).toEqual({ autoAppliedReferralCode: 'ASHA250' });
  });
});
