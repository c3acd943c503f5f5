import { afterRenderEffect, DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';

import { FILLER_IMAGE, ImageLoader } from './image-loader';

/**
 * A picture at the width at which it is shown, loaded when it comes near the screen. Its box is grey until
 * then, and shows the filler when the picture cannot be had. It keeps the first picture it is given.
 */
@Directive({
  selector: 'img[appResizedImage]',
  host: {
    loading: 'lazy',
    decoding: 'async',
    class: 'resized-image',
    '(error)': 'fail()',
  },
})
export class ResizedImagePreloaderDirective {
  readonly imagePath = input.required<string | undefined>({ alias: 'appResizedImage' });

  private readonly element = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
  private readonly pictures = inject(ImageLoader);
  private readonly destroyRef = inject(DestroyRef);
  private isSet = false;

  constructor() {
    afterRenderEffect({
      earlyRead: () => (this.imagePath() ? this.element.clientWidth : 0),
      write: (width) => {
        const path = this.imagePath();
        if (path && !this.isSet) {
          this.isSet = true;
          this.show(path, width());
        }
      },
    });
  }

  protected fail(): void {
    if (!this.element.src.endsWith(FILLER_IMAGE)) {
      this.element.src = FILLER_IMAGE;
    }
  }

  /** A box on a page in the background has no width yet; the full picture would be a waste. */
  private show(path: string, width: number): void {
    if (width || !('ResizeObserver' in window)) {
      this.element.src = this.pictures.sizedFor(path, width);
      return;
    }
    const observer = new ResizeObserver(() => {
      if (this.element.clientWidth) {
        observer.disconnect();
        this.show(path, this.element.clientWidth);
      }
    });
    observer.observe(this.element);
    this.destroyRef.onDestroy(() => {
      observer.disconnect();
    });
  }
}
