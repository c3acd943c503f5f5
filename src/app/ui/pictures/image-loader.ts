import { inject, Injectable } from '@angular/core';

import { ImageResizeService } from '../../core/device/image-resize.service';

/** Shown in place of a picture that is still loading or has failed to load. */
export const FILLER_IMAGE = 'assets/images/filler.svg';

/** Requests pictures in the width in which they are shown, and can load them before they are shown. */
@Injectable({ providedIn: 'root' })
export class ImageLoader {
  private readonly resizer = inject(ImageResizeService);

  /** Returns the address of the picture in a size that fits an element of this width. */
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
