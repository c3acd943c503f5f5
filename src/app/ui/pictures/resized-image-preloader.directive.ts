import { afterNextRender, Directive, ElementRef, inject, input } from '@angular/core';

import { ImageResizeService } from '../../core/device/image-resize.service';

/**
 * A picture from the image CDN at the width at which it is shown, loaded when it comes near the screen.
 * Its box stays grey until then, and for good when the picture cannot be had.
 */
@Directive({
  selector: 'img[appResizedImage]',
  host: {
    loading: 'lazy',
    decoding: 'async',
    class: 'resized-image',
    '(error)': 'element.removeAttribute("src")',
  },
})
export class ResizedImagePreloaderDirective {
  readonly imagePath = input.required<string | undefined>({ alias: 'appResizedImage' });

  protected readonly element = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
  private readonly resizer = inject(ImageResizeService);

  constructor() {
    // Only a laid-out box knows its width.
    afterNextRender({
      earlyRead: () => this.element.clientWidth,
      write: (clientWidth) => {
        const path = this.imagePath();
        if (path) {
          this.element.src = this.resizer.applyAttributesOnImageLink(path, { clientWidth });
        }
      },
    });
  }
}
