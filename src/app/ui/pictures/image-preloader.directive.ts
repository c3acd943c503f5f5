import { afterRenderEffect, Directive, ElementRef, inject, input, untracked } from '@angular/core';

import { FILLER_IMAGE, ImageLoader } from './image-loader';

/** Shows a placeholder until the first picture is there; later ones take its place at once. */
@Directive({ selector: 'img[appImagePreloader]', host: { decoding: 'async' } })
export class ImagePreloaderDirective {
  readonly imagePath = input.required<string | null | undefined>({ alias: 'appImagePreloader' });
  /** The placeholder, when the common one does not fit. */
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
    // Meanwhile a newer picture may have come.
    if (isLoaded && this.element.src === placeholder) {
      this.element.src = address;
    }
  }
}
