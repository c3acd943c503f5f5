import type { CameraOptions } from './camera-options.model';

/**
 * Draws the photo again and returns it as a data URL. This makes it small, and removes what the phone has stored in the
 * file, such as the place where the photo was taken.
 */
export async function drawPhoto(file: Blob, options: CameraOptions): Promise<string> {
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, options.width / picture.width, options.height / picture.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', options.quality / 100);
}
