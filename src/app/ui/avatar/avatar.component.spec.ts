import { TestBed } from '@angular/core/testing';

import { IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import { AvatarComponent } from './avatar.component';
import { colorOf, initialsOf } from './name-avatar';

it.each([
  ['abc', 'A', '#a1887f', '"A" for the name "abc"'],
  ['Ananya Maria Rao', 'AM', '#d4e157', '"AM" for the name "Ananya Maria Rao"'],
  [' Asha', 'A', '#4db6ac', '"A" for the name " Asha"'],
  ['', '', '#e57373', 'no initials for an empty name'],
  // The hash of this name is -2147483648. Its absolute value is too large for a signed 32-bit integer.
  ['polygenelubricants', 'P', '#81c784', '"P" for the name "polygenelubricants"'],
])('shows $3 on the colour $2', (name, initials, color) => {
  expect([initialsOf(name), colorOf(name)]).toEqual([initials, color]);
});

it('shows the initials if the picture does not load', () => {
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

it('requests a small photo, even if the size of the avatar is still unknown', () => {
  const fixture = TestBed.createComponent(AvatarComponent);
  fixture.componentRef.setInput('config', { url: `${IMAGE_URL_BASE}asha.jpg` });
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  expect(element.querySelector('img')!.src).toContain('w_360/asha.jpg');
});
