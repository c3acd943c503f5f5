import { DestroyRef, Directive, effect, ElementRef, inject, input } from '@angular/core';

import { ImageLoader } from './image-loader';

/**
 * Loads a picture in a width that suits its box, when it comes near the screen. The box is grey until the picture has
 * loaded. The picture stays the same if the address changes later.
 */
@Directive({
  selector: 'img[appResizedImage]',
  host: {
    loading: 'lazy',
    decoding: 'async',
    class: 'resized-image',
  },
})
export class ResizedImagePreloaderDirective {
  readonly imagePath = input.required<string | undefined>({ alias: 'appResizedImage' });

  private readonly element = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
  private readonly pictures = inject(ImageLoader);
  private readonly destroyRef = inject(DestroyRef);
  private isSet = false;

  constructor() {
    effect(() => {
      const path = this.imagePath();
      if (path && !this.isSet) {
        this.isSet = true;
        this.showOnceSized(path);
      }
    });
  }

  /**
   * Waits until an observer reports the width of the box. Reading `clientWidth` would slow down the drawing of each
   * card, and gives 0 on a page in the background.
   */
  private showOnceSized(path: string): void {
    if (!('ResizeObserver' in window)) {
      this.element.src = this.pictures.sizedFor(path, this.element.clientWidth);
      return;
    }
    const observer = new ResizeObserver(([box]) => {
      if (box?.contentRect.width) {
        observer.disconnect();
        this.element.src = this.pictures.sizedFor(path, box.contentRect.width);
      }
    });
    observer.observe(this.element);
    this.destroyRef.onDestroy(() => {
      observer.disconnect();
    });
  }
}
