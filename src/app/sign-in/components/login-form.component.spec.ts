import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';

import { LoginFormComponent } from './login-form.component';

it.each([
  ['+91 98450 10001', '9845010001'],
  ['098450-10001', '9845010001'],
  ['98450', ''],
])('a copied number, %s, loses what the field has no room for', (text, expected) => {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const fixture = TestBed.createComponent(LoginFormComponent);
  fixture.detectChanges();
  const field = (fixture.nativeElement as HTMLElement).querySelector('input');
  const paste = new Event('paste', { bubbles: true, cancelable: true });
  field?.dispatchEvent(Object.assign(paste, { clipboardData: { getData: () => text } }));
  expect(field?.value).toBe(expected);
  // What is short enough is left to the browser.
  expect(paste.defaultPrevented).toBe(expected !== '');
});
