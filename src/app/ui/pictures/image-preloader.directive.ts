import { afterRenderEffect, Directive, ElementRef, inject, input, untracked } from '@angular/core';

import { FILLER_IMAGE, ImageLoader } from './image-loader';

/** Shows a placeholder until the first picture has loaded. Later pictures are shown without a placeholder. */
@Directive({ selector: 'img[appImagePreloader]', host: { decoding: 'async' } })
export class ImagePreloaderDirective {
  readonly imagePath = input.required<string | null | undefined>({ alias: 'appImagePreloader' });
  /** The address of the placeholder, if it is not `FILLER_IMAGE`. */
  readonly usePath = input<string>();

  private readonly element = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
  private readonly pictures = inject(ImageLoader);
  private isFirst = true;

  constructor() {
    afterRenderEffect({
      earlyRead: () => {
        const path = this.imagePath();
        return path && this.pictures.sizedFor(path, this.element.clientWidth);
      },
      write: (address) => {
        this.show(address());
      },
    });
  }

  private show(address: string | null | undefined): void {
    if (this.isFirst) {
      this.isFirst = false;
      this.element.src = untracked(this.usePath) ?? FILLER_IMAGE;
      if (address) {
        void this.showWhenLoaded(address);
      }
    } else if (address) {
      this.element.src = address;
    }
  }

  private async showWhenLoaded(address: string): Promise<void> {
    const placeholder = this.element.src;
    const isLoaded = await this.pictures.preload(address);
    // Do not replace a newer picture that was shown while this one was loading.
    if (isLoaded && this.element.src === placeholder) {
      this.element.src = address;
    }
  }
}
