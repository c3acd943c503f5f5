import { inject, Injectable } from '@angular/core';

import { ImageResizeService } from '../../core/device/image-resize.service';

/** Shown in place of a picture that is still loading or has failed to load. */
export const FILLER_IMAGE = 'assets/images/filler.svg';

/** Finds the address of a picture in a suitable width, and can load a picture before it is shown. */
@Injectable({ providedIn: 'root' })
export class ImageLoader {
  private readonly resizer = inject(ImageResizeService);

  /** Returns the address of the picture in a suitable width. Addresses outside the image CDN stay the same. */
  sizedFor(url: string, clientWidth: number): string {
    return this.resizer.applyAttributesOnImageLink(url, { clientWidth });
  }

  /** Loads a picture without showing it. Returns false if that fails: the placeholder then stays. */
  preload(address: string): Promise<boolean> {
    return new Promise((resolve) => {
      const picture = new Image();
      picture.onload = () => {
        resolve(true);
      };
      picture.onerror = () => {
        resolve(false);
      };
      picture.src = address;
    });
  }
}
