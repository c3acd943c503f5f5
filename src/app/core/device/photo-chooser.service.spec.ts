import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { GlobalService } from '../common/global.service';
import { OptionSheetService } from '../overlays/option-sheet.service';
import { CameraService } from './camera.service';
import { PhotoChooserService } from './photo-chooser.service';

const MOST = 2 * 1024 * 1024;
const photo = (type: string, bytes: number) => () =>
  Promise.resolve({ dataUrl: `data:${type};base64,${btoa('x'.repeat(bytes))}` });

it.each([
  ['the largest allowed', photo('image/jpeg', MOST), null, true],
  ['one byte more', photo('image/gif', MOST + 1), 'Size of the image is too large', false],
  ['a wrong type', photo('image/gif', 10), 'Only .png or .jpg', false],
  ['a change of mind', () => Promise.reject(new Error('User cancelled photos app')), null, false],
  ['a change of mind in a browser', () => Promise.resolve({}), null, false],
  ['a broken camera', () => Promise.reject(new Error('No camera')), 'Error Getting Image', false],
])('%s', async (_, getPhoto, toast, isTaken) => {
  const presentToast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: OptionSheetService, useValue: { choose: () => Promise.resolve('PHOTOS') } },
      { provide: CameraService, useValue: { getPhoto } },
      { provide: GlobalService, useValue: { presentToast, getCameraOptions: () => ({}) } },
    ],
  });
  const chosen = await TestBed.inject(PhotoChooserService).choose();
  expect(Boolean(chosen?.file.size)).toBe(isTaken);
  expect(presentToast.mock.calls).toEqual(toast ? [[expect.stringContaining(toast), true]] : []);
});
