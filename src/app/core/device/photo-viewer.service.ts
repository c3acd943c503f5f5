import { Injectable } from '@angular/core';

import type { PhotoViewerMode } from './photo-viewer-mode';

export interface PhotoViewerOptions {
  images: { url: string; title: string }[];
  options?: { share: boolean };
  /** Index of the first picture. */
  startFrom?: number;
  mode?: PhotoViewerMode;
}

/** Pictures over the whole screen, to swipe and to zoom. */
@Injectable({ providedIn: 'root' })
export class PhotoViewerService {
  async showPhoto({ images, startFrom = 0 }: PhotoViewerOptions): Promise<void> {
    if (!images.length) {
      return;
    }
    const { openPhotoViewer } = await import('./photo-viewer');
    await openPhotoViewer(images, startFrom);
  }
}
