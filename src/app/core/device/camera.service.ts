import { inject, Injectable } from '@angular/core';
import type { CameraResultType, CameraSource } from '@capacitor/camera';

import { UtilsService } from '../common/utils.service';
import type { CameraOptions, Photo } from './camera-options.model';

@Injectable({ providedIn: 'root' })
export class CameraService {
  private readonly utils = inject(UtilsService);

  async getPhoto(options: CameraOptions): Promise<Photo> {
    if (!this.utils.isRealMobileDevice()) {
      const { pickPhotoFile } = await import('./photo-file-picker');
      return pickPhotoFile(options);
    }
    /* eslint-disable @typescript-eslint/no-deprecated, @typescript-eslint/no-unsafe-enum-assignment --
       the newer calls give files, and the server takes the picture as data */
    const { Camera } = await import('@capacitor/camera');
    return Camera.getPhoto({
      ...options,
      resultType: options.resultType as CameraResultType,
      source: options.source as CameraSource,
    });
  }
}
