import { afterEach, expect, it } from 'vitest';

import { environment } from '../../../settings/environment';
import { IMAGE_URL_BASE } from './image-cdn-settings';
import { ImageResizeService } from './image-resize.service';

const { env } = environment;

afterEach(() => {
  environment.env = env;
});

it.each([
  ['prod', 160, 360, 'the smallest size that is at least twice as wide'],
  ['prod', 200, 640, 'the smallest size that is at least twice as wide'],
  ['prod', 540, 1080, 'the smallest size that is at least twice as wide'],
  ['prod', 800, 1440, 'the largest size'],
  ['qa', 200, 360, 'the smallest size that is at least as wide'],
  ['qa', 361, 640, 'the smallest size that is at least as wide'],
  ['qa', 640, 640, 'the smallest size that is at least as wide'],
  ['qa', 2000, 1440, 'the largest size'],
])(
  'in a "%s" build, a picture shown %i pixels wide is loaded %i pixels wide (%s)',
  (build, clientWidth, width) => {
    environment.env = build;
    expect(
      new ImageResizeService().applyAttributesOnImageLink(`${IMAGE_URL_BASE}w_10/a/b.jpg`, {
        clientWidth,
      }),
    ).toBe(`${IMAGE_URL_BASE}f_auto,q_auto,w_${width}/w_10/a/b.jpg`);
  },
);

it.each([
  ['/assets/icon/bolt.svg', 200, 'the address of an icon in the app'],
  [`${IMAGE_URL_BASE}a.jpg`, 0, 'the address of a picture 0 pixels wide'],
  ['', 200, 'an empty address'],
])('ImageResizeService does not change $2', (url, clientWidth) => {
  expect(new ImageResizeService().applyAttributesOnImageLink(url, { clientWidth })).toBe(url);
});
