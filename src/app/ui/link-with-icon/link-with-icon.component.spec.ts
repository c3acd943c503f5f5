import { TestBed } from '@angular/core/testing';

import { ThemeColor } from '../../core/constants/ui';
import { LinkWithIconComponent } from './link-with-icon.component';

const red = { color: 'red' };

it.each([
  ['the primary colour by default', {}, 'ion-color-primary', ''],
  ['the colour in `cssStyles` if `color` is not set', { cssStyles: red }, '', 'red'],
  [
    'the colour in `color`, even if `cssStyles` also contains a colour',
    { cssStyles: red, color: ThemeColor.DANGER },
    'ion-color-danger',
    '',
  ],
])('uses %s', async (_, config, themeClass, ownColor) => {
  const fixture = TestBed.createComponent(LinkWithIconComponent);
  fixture.componentRef.setInput('config', { config, data: { text: 'Read More' } });
  await fixture.whenStable();
  const link = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  expect(/ion-color-\S+/.exec(link.className)?.[0] ?? '').toBe(themeClass);
  expect(link.style.color).toBe(ownColor);
});
