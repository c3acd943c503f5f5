import type { CameraOptions, Photo } from './camera-options.model';
import { drawPhoto } from './draw-photo';

/** Replaces the camera in a browser: the member chooses an image file, which is made as small as on a phone. */
export async function pickPhotoFile(options: CameraOptions): Promise<Photo> {
  const file = await chooseFile();
  return file ? { dataUrl: await drawPhoto(file, options) } : {};
}

function chooseFile(): Promise<File | undefined> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  return new Promise((resolve) => {
    input.addEventListener('change', () => {
      resolve(input.files?.[0]);
    });
    input.addEventListener('cancel', () => {
      resolve(undefined);
    });
    input.click();
  });
}
