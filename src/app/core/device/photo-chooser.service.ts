import { inject, Injectable } from '@angular/core';

import { GlobalService } from '../common/global.service';
import { AppLimits } from '../constants/app-limits';
import { CommonIconsUrls } from '../constants/common-icons';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { OptionSheetService } from '../overlays/option-sheet.service';
import { CameraSource } from './camera-options.model';
import { CameraService } from './camera.service';

export interface ChosenPhoto {
  /** For the preview. */
  dataUrl: string;
  /** For the upload. */
  file: Blob;
}

const ALLOWED_TYPES = ['image/jpg', 'image/jpeg', 'image/png'];

/** Lets the member choose a photo to upload, from the camera or the photo library. */
@Injectable({ providedIn: 'root' })
export class PhotoChooserService {
  private readonly camera = inject(CameraService);
  private readonly global = inject(GlobalService);
  private readonly sheets = inject(OptionSheetService);
  private readonly errorTracking = inject(ErrorTrackingService);

  /** Returns null if the member cancels. Also returns null, and shows a message, if the photo cannot be used. */
  async choose(): Promise<ChosenPhoto | null> {
    const source = await this.sheets.choose('Select Image Source', [
      {
        text: 'Load from Library',
        icon: CommonIconsUrls.ATTACH_IMG_ICON,
        data: CameraSource.PHOTOS,
      },
      { text: 'Use Camera', icon: CommonIconsUrls.CAMERA, data: CameraSource.CAMERA },
    ]);
    if (!source) {
      return null;
    }
    try {
      const photo = await this.take(source);
      const refusal = photo && refusalOf(photo.file);
      if (refusal) {
        void this.global.presentToast(refusal, true);
      }
      return refusal ? null : photo;
    } catch (failure) {
      const { message = '' } = (failure ?? {}) as Partial<Error>;
      // A phone also reports an error if the member has only closed the camera or library.
      const isCancelled = /cancel/i.test(message);
      if (!isCancelled) {
        void this.global.presentToast('Error Getting Image. Please Try Again', true);
      }
      if (!isCancelled && !message.startsWith('User denied access')) {
        this.errorTracking.debugError('The photo could not be taken', { failure });
      }
      return null;
    }
  }

  private async take(source: CameraSource): Promise<ChosenPhoto | null> {
    const { dataUrl } = await this.camera.getPhoto({ ...this.global.getCameraOptions(), source });
    return dataUrl ? { dataUrl, file: await (await fetch(dataUrl)).blob() } : null;
  }
}

/** Returns the message for a photo that cannot be used, otherwise null. The size is checked before the type. */
function refusalOf({ size, type }: Blob): string | null {
  if (size > AppLimits.UPLOAD_FILE_SIZE * 1024 * 1024) {
    return `Size of the image is too large. Max allowed size is ${AppLimits.UPLOAD_FILE_SIZE}MB`;
  }
  return ALLOWED_TYPES.includes(type) ? null : 'Only .png or .jpg images are allowed';
}
