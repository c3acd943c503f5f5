import { inject, Injectable } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';

import { SaveService } from '../core/api/save.service';
import { GlobalService } from '../core/common/global.service';
import { UtilsService } from '../core/common/utils.service';
import { CommonIconsUrls } from '../core/constants/common-icons';
import { CameraSource } from '../core/device/camera-options.model';
import { CameraService } from '../core/device/camera.service';
import { UserProfileService } from '../core/profile/user-profile.service';
import { photoRefusal, toBlob } from './profile-photo';

/** A new photo of the member, which every screen shows as soon as it is uploaded. */
@Injectable({ providedIn: 'root' })
export class ProfilePhotoService {
  private readonly sheets = inject(ActionSheetController);
  private readonly camera = inject(CameraService);
  private readonly profile = inject(UserProfileService);
  private readonly changes = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly utils = inject(UtilsService);

  async selectImage(): Promise<void> {
    const sheet = await this.sheets.create({
      header: 'Select Image Source',
      buttons: [
        {
          text: 'Load from Library',
          icon: CommonIconsUrls.ATTACH_IMG_ICON,
          data: CameraSource.PHOTOS,
        },
        { text: 'Use Camera', icon: CommonIconsUrls.CAMERA, data: CameraSource.CAMERA },
        { text: 'Cancel', icon: CommonIconsUrls.CLOSE_BUTTON, role: 'cancel' },
      ].map((button) => (this.utils.isIos() ? { ...button, icon: undefined } : button)),
    });
    await sheet.present();
    const { data } = await sheet.onDidDismiss<CameraSource>();
    if (data) {
      await this.getImage(data);
    }
  }

  private async getImage(source: CameraSource): Promise<void> {
    const photo = await this.camera
      .getPhoto({ ...this.global.getCameraOptions(), source })
      // Changing one's mind needs no words.
      .catch(() => null);
    if (!photo) {
      return;
    }
    const file = photo.dataUrl ? toBlob(photo.dataUrl) : null;
    const refusal = photoRefusal(file);
    if (file && !refusal) {
      await this.uploadImage(file);
    } else {
      void this.global.presentToast(refusal, true);
    }
  }

  private uploadImage(file: Blob): Promise<void> {
    const form = new FormData();
    form.append('file', file);
    const saving = this.changes.save(this.profile.uploadImage(form), {
      saved: () => this.global.presentToast('Image has been Successfully Updated', true),
      refused: (reply) =>
        this.global.presentToast(
          reply
            ? 'Image Update Failed. Please try again later'
            : 'Error uploading image. Please try again',
          true,
        ),
    });
    return this.global.showWhile('Processing Transaction. Please Wait...', saving);
  }
}
