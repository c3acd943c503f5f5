import { TestBed } from '@angular/core/testing';

import { IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import { AvatarComponent } from './avatar.component';
import { colorOf, initialsOf } from './name-avatar';

it.each([
  ['abc', 'A', '#a1887f'],
  ['Ananya Maria Rao', 'AM', '#d4e157'],
  [' Asha', 'A', '#4db6ac'],
  ['', '', '#e57373'],
  // The hash of this name is -2147483648. Its absolute value is too large for a signed 32-bit integer.
  ['polygenelubricants', 'P', '#81c784'],
])('%s is always drawn as "%s" on %s', (name, initials, color) => {
  expect([initialsOf(name), colorOf(name)]).toEqual([initials, color]);
});

it('a picture that fails gives way to the initials, and a new one gets its own chance', () => {
  const fixture = TestBed.createComponent(AvatarComponent);
  const element = fixture.nativeElement as HTMLElement;
  const show = (url: string) => {
    fixture.componentRef.setInput('config', { url, name: 'Asha Rao' });
    fixture.detectChanges();
  };
  show('https://a.test/gone.jpg');
  expect(element.textContent.trim()).toBe('');

  element.querySelector('img')!.dispatchEvent(new Event('error'));
  fixture.detectChanges();
  expect(element.textContent.trim()).toBe('AR');

  show('https://a.test/new.jpg');
  expect(element.querySelector('img')).not.toBeNull();
  expect(element.textContent.trim()).toBe('');
});

it('a photo comes no larger than avatars are, also while its page lies under another', () => {
  const fixture = TestBed.createComponent(AvatarComponent);
  fixture.componentRef.setInput('config', { url: `${IMAGE_URL_BASE}asha.jpg` });
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  expect(element.querySelector('img')!.src).toContain('w_360/asha.jpg');
});
