import { afterEach, expect, it } from 'vitest';

import { environment } from '../../../settings/environment';
import { IMAGE_URL_BASE } from './image-cdn-settings';
import { ImageResizeService } from './image-resize.service';

const { env } = environment;

afterEach(() => {
  environment.env = env;
});

it.each([
  ['prod', 160, 360],
  ['prod', 200, 640],
  ['prod', 540, 1080],
  ['prod', 800, 1440],
  ['qa', 200, 360],
  ['qa', 361, 640],
  ['qa', 640, 640],
  ['qa', 2000, 1440],
])('in "%s", a picture shown %i wide comes %i wide', (build, clientWidth, width) => {
  environment.env = build;
  expect(
    new ImageResizeService().applyAttributesOnImageLink(`${IMAGE_URL_BASE}w_10/a/b.jpg`, {
      clientWidth,
    }),
  ).toBe(`${IMAGE_URL_BASE}f_auto,q_auto,w_${width}/w_10/a/b.jpg`);
});

it.each([
  ['/assets/icon/bolt.svg', 200],
  [`${IMAGE_URL_BASE}a.jpg`, 0],
  ['', 200],
])('"%s" at %i stays as it is', (url, clientWidth) => {
  expect(new ImageResizeService().applyAttributesOnImageLink(url, { clientWidth })).toBe(url);
});
