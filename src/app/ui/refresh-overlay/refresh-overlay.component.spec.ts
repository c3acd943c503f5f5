import { TestBed } from '@angular/core/testing';

import { RefreshOverlayComponent } from './refresh-overlay.component';

it('replaces "Connection Error" with "Unexpected error occurred" when `statusCode` changes from 0 to 500', () => {
  const fixture = TestBed.createComponent(RefreshOverlayComponent);
  const read = (statusCode: number, isFullPage: boolean) => {
    fixture.componentRef.setInput('statusCode', statusCode);
    fixture.componentRef.setInput('isFullPage', isFullPage);
    fixture.detectChanges();
    return Array.from(
      (fixture.nativeElement as HTMLElement).querySelectorAll('h3, p'),
      (text) => text.textContent,
    );
  };
  expect(read(0, true)[0]).toBe('Connection Error');
  expect(read(500, true)[0]).toBe('Unexpected error occurred');
  expect(read(500, false)).toEqual(["Something's not right. Please try again later"]);
});

it.each([
  [
    'the error text of the page when the server fails and gives no reason',
    500,
    undefined,
    'No FAQs',
  ],
  ["the server's reason when the server refuses the call", 400, 'Not today', 'Not today'],
  ['a hint to check the wifi when the connection is lost', 0, undefined, 'wifi/4G'],
])('shows %s', (_, statusCode, reason, words) => {
  const fixture = TestBed.createComponent(RefreshOverlayComponent);
  const inputs = { statusCode, reason, problem: 'No FAQs', isFullPage: true };
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  expect((fixture.nativeElement as HTMLElement).textContent).toContain(words);
});
