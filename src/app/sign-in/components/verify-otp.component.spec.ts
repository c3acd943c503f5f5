import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';

import { VerifyOtpPageComponent } from './verify-otp.component';

it('the phone’s back button leads to the number, unless another page lies on top', () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const fixture = TestBed.createComponent(VerifyOtpPageComponent);
  fixture.componentRef.setInput('authData', { phone: '9845010001' });
  fixture.componentRef.setInput('openSignup', vi.fn());
  fixture.detectChanges();
  const editNumber = vi.fn();
  fixture.componentInstance.editNumberEvent.subscribe(editNumber);
  const leavePage = vi.fn();
  const pressBack = () => {
    // Leaving a page has the lowest priority, and is asked only when the others pass on.
    const register = (priority: number, handler: (passOn: () => void) => void) => {
      if (priority > 0) handler(leavePage);
    };
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
  };

  pressBack();
  expect([editNumber, leavePage].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  (fixture.nativeElement as HTMLElement).classList.add('ion-page-hidden');
  pressBack();
  expect([editNumber, leavePage].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});
