import { expect, it } from 'vitest';

import { MapCamera, toWorld } from './map-camera';

const bengaluru = toWorld([77.59, 12.97]);
const koramangala = toWorld([77.62, 12.94]);

it('keeps what lies under the fingers there, however far they zoom', () => {
  const camera = new MapCamera(() => undefined);
  camera.jumpTo(bengaluru);
  const finger = camera.offsetOf(koramangala);
  camera.zoomAround(finger, 14.5);
  expect(camera.offsetOf(koramangala).x).toBeCloseTo(finger.x, 3);
  expect(camera.offsetOf(koramangala).y).toBeCloseTo(finger.y, 3);
  camera.zoomAround(finger, 99);
  expect(camera.zoom).toBe(17);
});

it('finds again under a finger what it showed there', () => {
  const camera = new MapCamera(() => undefined);
  camera.jumpTo(bengaluru, 13);
  camera.panBy(40, -25);
  const place = camera.worldAt(camera.offsetOf(koramangala));
  expect(place.x).toBeCloseTo(koramangala.x, 9);
  expect(place.y).toBeCloseTo(koramangala.y, 9);
});
