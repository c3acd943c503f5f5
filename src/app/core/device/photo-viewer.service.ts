import { Injectable } from '@angular/core';

import type { ViewedPhoto } from './photo-viewer';

export interface PhotoViewerOptions {
  images: ViewedPhoto[];
  /** The index of the picture that is shown first. */
  startFrom?: number;
}

/** Shows pictures on the whole screen, where the member can swipe and zoom. */
@Injectable({ providedIn: 'root' })
export class PhotoViewerService {
  private isOpen = false;

  async showPhoto({ images, startFrom = 0 }: PhotoViewerOptions): Promise<void> {
    // The member may tap again while the viewer is still opening.
    if (!images.length || this.isOpen) {
      return;
    }
    this.isOpen = true;
    const { pathname } = window.location;
    try {
      const { openPhotoViewer } = await import('./photo-viewer');
      await openPhotoViewer(images, startFrom, pathname);
    } finally {
      this.isOpen = false;
    }
  }
}
