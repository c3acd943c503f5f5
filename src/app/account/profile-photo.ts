import { AppLimits } from '../core/constants/app-limits';
import { ProfileErrorMessages } from './account-messages';

const MOST_BYTES = AppLimits.UPLOAD_FILE_SIZE * 1024 * 1024;
const imageExtAllowed = ['image/jpg', 'image/jpeg', 'image/png'];

/** Why a picture cannot become a photo of the member; empty when it can. */
export function photoRefusal(photo: Pick<Blob, 'size' | 'type'> | null): string {
  if (!photo) {
    return 'Error Getting Image. Please Try Again';
  }
  if (photo.size > MOST_BYTES) {
    return `Size of the image is too large. Max allowed size is ${AppLimits.UPLOAD_FILE_SIZE}MB`;
  }
  return imageExtAllowed.includes(photo.type) ? '' : ProfileErrorMessages.imageAllowed;
}

/** The bytes of a picture that arrived as text. */
export function toBlob(dataUrl: string): Blob {
  const [head = '', data = ''] = dataUrl.split(',');
  const bytes = Uint8Array.from(atob(data), (character) => character.charCodeAt(0));
  return new Blob([bytes], { type: /^data:([^;]+)/.exec(head)?.[1] });
}
