/*
 * Checks the arithmetic of the camera between world places and pixels. The calls used here change
 * it at once, so no test waits for an animation.
 */
import { expect, it } from 'vitest';

import { MapCamera, toWorld } from './map-camera';

const bengaluru = toWorld([77.59, 12.97]);
const koramangala = toWorld([77.62, 12.94]);

it('the place under the fingers does not move during a zoom', () => {
  const camera = new MapCamera(() => undefined);
  camera.jumpTo(bengaluru);
  const finger = camera.offsetOf(koramangala);
  // The zoom starts at 12, so the scale grows by 2 ** 2.5, about 5.7 times, yet the offset must
  // stay equal.
  camera.zoomAround(finger, 14.5);
  expect(camera.offsetOf(koramangala).x).toBeCloseTo(finger.x, 3);
  expect(camera.offsetOf(koramangala).y).toBeCloseTo(finger.y, 3);
  camera.zoomAround(finger, 99);
  expect(camera.zoom).toBe(17);
});

it('worldAt() returns the place under a finger, even after the member has moved the map', () => {
  const camera = new MapCamera(() => undefined);
  camera.jumpTo(bengaluru, 13);
  camera.panBy(40, -25);
  const place = camera.worldAt(camera.offsetOf(koramangala));
  expect(place.x).toBeCloseTo(koramangala.x, 9);
  expect(place.y).toBeCloseTo(koramangala.y, 9);
});
