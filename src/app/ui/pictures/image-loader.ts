import { inject, Injectable } from '@angular/core';

import { ImageResizeService } from '../../core/device/image-resize.service';

/** Stands in for a picture that is on its way or cannot be had. */
export const FILLER_IMAGE = 'assets/images/filler.svg';

/** The one way to a picture from the network: at the width at which it is shown, and known to be there. */
@Injectable({ providedIn: 'root' })
export class ImageLoader {
  private readonly resizer = inject(ImageResizeService);

  /** The address of a picture for an element of that width. */
  sizedFor(url: string, clientWidth: number): string {
    return this.resizer.applyAttributesOnImageLink(url, { clientWidth });
  }

  /** Loads a picture off screen; false when it cannot be had, so that its placeholder stays. */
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
