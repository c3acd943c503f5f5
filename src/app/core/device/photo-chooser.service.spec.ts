import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { GlobalService } from '../common/global.service';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { OptionSheetService } from '../overlays/option-sheet.service';
import { CameraService } from './camera.service';
import { PhotoChooserService } from './photo-chooser.service';

const MOST = 2 * 1024 * 1024;
const photo = (type: string, bytes: number) => () =>
  Promise.resolve({ dataUrl: `data:${type};base64,${btoa('x'.repeat(bytes))}` });

// The test environment cannot draw.
beforeEach(() => {
  vi.stubGlobal('createImageBitmap', () => Promise.resolve({ width: 1, height: 1 }));
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);
  vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockReturnValue('data:image/jpeg;base64,eA==');
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it.each<[string, () => Promise<object>, string | null, boolean, number?]>([
  ['returns a photo of 2 MB', photo('image/jpeg', MOST), null, true],
  [
    'refuses a photo of more than 2 MB with a message',
    photo('image/gif', MOST + 1),
    'Size of the image is too large',
    false,
  ],
  ['refuses a GIF with a message', photo('image/gif', 10), 'Only .png or .jpg', false],
  [
    'shows no message if the member cancels on a phone',
    () => Promise.reject(new Error('User cancelled photos app')),
    null,
    false,
  ],
  ['shows no message if the member cancels in a browser', () => Promise.resolve({}), null, false],
  [
    'shows a message if the member refuses access to the camera',
    () => Promise.reject(new Error('User denied access to camera')),
    'Error Getting Image',
    false,
  ],
  [
    'shows a message and reports the error if the camera fails',
    () => Promise.reject(new Error('No camera')),
    'Error Getting Image',
    false,
    1,
  ],
])('choose() %s', async (_, getPhoto, toast, isTaken, reports = 0) => {
  const presentToast = vi.fn();
  const debugError = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: OptionSheetService, useValue: { choose: () => Promise.resolve('PHOTOS') } },
      { provide: CameraService, useValue: { getPhoto } },
      { provide: ErrorTrackingService, useValue: { debugError } },
      { provide: GlobalService, useValue: { presentToast, getCameraOptions: () => ({}) } },
    ],
  });
  const chosen = await TestBed.inject(PhotoChooserService).choose();
  expect(Boolean(chosen?.file.size)).toBe(isTaken);
  expect(presentToast.mock.calls).toEqual(toast ? [[expect.stringContaining(toast), true]] : []);
  expect(debugError).toHaveBeenCalledTimes(reports);
});
