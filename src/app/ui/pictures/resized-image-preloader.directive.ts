import { DestroyRef, Directive, effect, ElementRef, inject, input } from '@angular/core';

import { ImageLoader } from './image-loader';

/**
 * A picture at the width at which it is shown, loaded when it comes near the screen. Its box is grey until
 * then. It keeps the first picture it is given.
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
   * The observer tells the width once the browser has laid out the box: to ask for it would hold up the drawing
   * of each card, and on a page in the background there is none yet.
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
