import { Injectable } from '@angular/core';

import { environment } from '../../../settings/environment';
import { AppEnvironment } from '../constants/app-environment';
import { IMAGE_CONFIG_BASE_FQ, IMAGE_URL_BASE } from './image-cdn-settings';

const WIDTHS = { small: 360, medium: 640, hd: 1080, hdplus: 1440 } as const;

/** Changes the address of a picture, so that the image CDN sends it in a suitable width. */
@Injectable({ providedIn: 'root' })
export class ImageResizeService {
  getBestFitImageSize(width: number): number {
    return Object.values(WIDTHS).find((preset) => preset >= width) ?? WIDTHS.hdplus;
  }

  applyAttributesOnImageLink(url: string, { clientWidth }: { clientWidth?: number }): string {
    if (!url.startsWith(IMAGE_URL_BASE) || !clientWidth) {
      return url;
    }
    const width = this.getBestFitImageSize(
      environment.env === AppEnvironment.PROD ? clientWidth * 2 : clientWidth,
    );
    return `${IMAGE_URL_BASE}${IMAGE_CONFIG_BASE_FQ},w_${width}/${url.slice(IMAGE_URL_BASE.length)}`;
  }
}
