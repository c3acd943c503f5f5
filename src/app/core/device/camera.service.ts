import { inject, Injectable } from '@angular/core';
import type { CameraResultType, CameraSource } from '@capacitor/camera';

import { UtilsService } from '../common/utils.service';
import type { CameraOptions, Photo } from './camera-options.model';
import { drawPhoto } from './draw-photo';

@Injectable({ providedIn: 'root' })
export class CameraService {
  private readonly utils = inject(UtilsService);

  async getPhoto(options: CameraOptions): Promise<Photo> {
    const file = this.utils.isRealMobileDevice()
      ? await takePhoto(options)
      : await (await import('./photo-file-picker')).pickPhotoFile();
    return file ? { dataUrl: await drawPhoto(file, options) } : {};
  }
}

async function takePhoto(options: CameraOptions): Promise<Blob | undefined> {
  /* eslint-disable @typescript-eslint/no-deprecated, @typescript-eslint/no-unsafe-enum-assignment --
     the newer calls give files, and the server takes the picture as data */
  const { Camera } = await import('@capacitor/camera');
  const { dataUrl } = await Camera.getPhoto({
    ...options,
    // `drawPhoto` reduces the quality.
    quality: 100,
    resultType: options.resultType as CameraResultType,
    source: options.source as CameraSource,
  });
  return dataUrl ? (await fetch(dataUrl)).blob() : undefined;
}
