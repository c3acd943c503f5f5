import { inject, Injectable } from '@angular/core';

import { GlobalService } from '../common/global.service';
import { AppLimits } from '../constants/app-limits';
import { CommonIconsUrls } from '../constants/common-icons';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { OptionSheetService } from '../overlays/option-sheet.service';
import { DraftsService } from '../session/drafts.service';
import { CameraSource } from './camera-options.model';
import { CameraService } from './camera.service';
import { drawPhoto } from './draw-photo';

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
  private readonly drafts = inject(DraftsService);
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
    const options = { ...this.global.getCameraOptions(), source };
    try {
      const { dataUrl } = await this.drafts.storeDuring(() => this.camera.getPhoto(options));
      if (!dataUrl) {
        return null;
      }
      const file = await toFile(dataUrl);
      const refusal = refusalOf(file);
      if (refusal) {
        void this.global.presentToast(refusal, true);
        return null;
      }
      // Draw the photo again: the file from an iPhone tells where it was taken, and others must not learn that.
      const drawn = await drawPhoto(file, options);
      return { dataUrl: drawn, file: await toFile(drawn) };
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
}

async function toFile(dataUrl: string): Promise<Blob> {
  return (await fetch(dataUrl)).blob();
}

/** Returns the message for a photo that cannot be used, otherwise null. The size is checked before the type. */
function refusalOf({ size, type }: Blob): string | null {
  if (size > AppLimits.UPLOAD_FILE_SIZE * 1024 * 1024) {
    return `Size of the image is too large. Max allowed size is ${AppLimits.UPLOAD_FILE_SIZE}MB`;
  }
  return ALLOWED_TYPES.includes(type) ? null : 'Only .png or .jpg images are allowed';
}
