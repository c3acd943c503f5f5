import { Injectable } from '@angular/core';

export interface PhotoViewerOptions {
  images: { url: string; title: string }[];
  /** Index of the first picture. */
  startFrom?: number;
}

/** Pictures over the whole screen, to swipe and to zoom. */
@Injectable({ providedIn: 'root' })
export class PhotoViewerService {
  private isOpen = false;

  async showPhoto({ images, startFrom = 0 }: PhotoViewerOptions): Promise<void> {
    // A hurried finger taps again while the picture is still on its way.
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
