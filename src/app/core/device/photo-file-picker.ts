import type { CameraOptions, Photo } from './camera-options.model';

/** Replaces the camera in a browser: the member chooses an image file, which is made as small as on a phone. */
export async function pickPhotoFile(options: CameraOptions): Promise<Photo> {
  const file = await chooseFile();
  if (!file) {
    return {};
  }
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, options.width / picture.width, options.height / picture.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return { dataUrl: canvas.toDataURL('image/jpeg', options.quality / 100) };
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
