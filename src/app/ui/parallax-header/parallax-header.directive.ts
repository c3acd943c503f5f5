import { afterRenderEffect, Directive, ElementRef, inject, input, signal } from '@angular/core';

import { ThemeColor } from '../../core/constants/ui';
import { toolbarOpacity } from './toolbar-opacity';

const WHITE = '255 255 255';
const LIGHT_BLUE = '68 200 245';

/**
 * Makes the toolbar transparent over the picture at the top of a page, and fades it in as the picture scrolls away.
 * The picture must be the first element of the content.
 */
@Directive({
  selector: 'ion-content[appParallaxHeader]',
  host: { '(ionScroll)': 'scrollTop.set($event.detail.scrollTop)' },
})
export class ParallaxHeaderDirective {
  readonly backgroundColor = input<ThemeColor>();
  /** The scroll position, in pixels, from which the toolbar is solid. For a picture that is too low for a slow fade. */
  readonly solidFrom = input<number>();

  protected readonly scrollTop = signal(0);
  private readonly content = inject<ElementRef<HTMLIonContentElement>>(ElementRef).nativeElement;

  constructor() {
    this.content.scrollEvents = true;
    // Reads all sizes before it changes any style. Otherwise each scroll event would lay out the page twice.
    afterRenderEffect({
      earlyRead: () => {
        const solidFrom = this.solidFrom();
        return solidFrom
          ? Number(this.scrollTop() >= solidFrom)
          : toolbarOpacity(this.scrollTop(), () => ({
              headerHeight: this.header()?.clientHeight ?? 0,
              pictureHeight: this.content.firstElementChild?.clientHeight ?? 0,
            }));
      },
      write: (opacity) => {
        this.paint(opacity(), this.backgroundColor() === ThemeColor.WHITE);
      },
    });
  }

  private header(): HTMLElement | null {
    return this.content.parentElement?.querySelector('ion-header') ?? null;
  }

  private paint(opacity: number, isWhite: boolean): void {
    const toolbar = this.header()?.querySelector('ion-toolbar');
    if (!toolbar) {
      return;
    }
    const isSolid = opacity === 1;
    toolbar.style.setProperty('--background', `rgb(${isWhite ? WHITE : LIGHT_BLUE} / ${opacity})`);
    toolbar.style.boxShadow = isSolid && isWhite ? 'var(--app-shadow-over)' : '';
    const title = toolbar.querySelector('ion-title');
    if (title) {
      title.style.visibility = isSolid ? '' : 'hidden';
    }
  }
}
