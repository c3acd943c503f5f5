import type { CameraOptions } from './camera-options.model';

/** Returns the photo as a data URL, without anything else that the file contains, such as the place of the photo. */
export async function drawPhoto(
  file: Blob,
  { width, height, quality }: CameraOptions,
): Promise<string> {
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, width / picture.width, height / picture.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', quality / 100);
}
